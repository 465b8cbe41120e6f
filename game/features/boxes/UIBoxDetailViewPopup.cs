namespace Game.Features.Boxes;

/// <summary>A list of rewards, with headings between them.</summary>
public abstract class UIContentsPopup : UIPopupActivity
{
    public UILabel title = null!;
    public UIGrid grid = null!;
    public ScrollView scroll = null!;

    public override void OnClose()
    {
    }

    protected void AddHeading(string text) => grid.transform.AttatchObject<UIContentsRow>("prefabs/ui/listitems/ContentsHeading")?.Set(text);

    protected void Add(RewardItem reward, string note) => grid.transform.AttatchObject<UIContentsRow>("prefabs/ui/listitems/ContentsRow")?.Set(reward, note);

    protected void End()
    {
        grid.Reposition();
        scroll.ResetPosition();
    }
}

/// <summary>A reward of such a list and what there is to say of it, or a heading.</summary>
public sealed class UIContentsRow : SceneComponent
{
    public UICommonRewardIcon_RecyclingScrollListItem? icon;
    public UILabel caption = null!;
    public UILabel? note;

    public void Set(string text) => caption.text = text;

    public void Set(RewardItem reward, string text)
    {
        icon?.Set(reward);
        caption.text = reward.GetName();
        note?.text = text;
    }
}

/// <summary>What may come out of a box: each group of things, how many of them, and the chance of each in one draw.</summary>
public sealed class UIBoxDetailViewPopup : UIContentsPopup
{
    public const string NAME = "BoxDetailViewPopup";
    public static readonly IntentKey<BoxData> BOX_DATA = new();

    const int RateGroups = 7;

    public override void OnCreate(Intent it)
    {
        var box = it.Get(BOX_DATA)!;
        title.text = StringTable.Instance.GetItem(box.BoxName);
        for (var group = 1; group <= RateGroups; group++)
        {
            if (box.GetRateGroup(group - 1) is not { isValid: true } info)
                continue;

            AddHeading(StringTable.Instance.GetItem(info.amountId));
            var entries = BoxTable.Instance.BoxDataGroup[box.GroupID].FindAll(entry => entry.RateGroup == group);
            var sum = entries.Sum(entry => entry.Rate);
            foreach (var entry in entries.OrderByDescending(entry => entry.Rate))
                Add(new(entry.ItemKind, entry.ItemID, entry.Value), (entry.Rate / (double)sum).ToString("0.##%", CultureInfo.CurrentCulture));
        }
        End();
    }
}

/// <summary>What is in a package.</summary>
public sealed class UIPackageDetailViewPopup : UIContentsPopup
{
    public const string NAME = "PackageDetailViewPopup";
    public static readonly IntentKey<IReadOnlyList<RewardItem>> REWARDS = new();

    public override void OnCreate(Intent it)
    {
        title.text = StringTable.Instance.GetItem(it.Get(TITLE)!);
        foreach (var reward in it.Get(REWARDS) ?? [])
            Add(reward, "");
        End();
    }
}
