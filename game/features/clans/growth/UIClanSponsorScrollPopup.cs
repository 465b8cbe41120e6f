namespace Game.Features.Clans.Growth;

/// <summary>What each level with a sponsor brings the clan.</summary>
public sealed class UIClanSponsorScrollPopup : UIPopupActivity
{
    public const string NAME = "SponsorInfoPopup";

    public UITabButton[] tabButtons = [];
    public UIRecyclingScrollView _scrollView = null!;

    public override void OnCreate(Intent it)
    {
        foreach (var (button, sponsor) in tabButtons.Zip(ClanGrowth.Sponsors))
            button.onTrigger = _ => Select(sponsor);
        Select(ClanSponsorType.QVRA);
    }

    public override void OnClose() { }

    /// <summary>The list begins with the level that the clan has.</summary>
    public void Select(ClanSponsorType type)
    {
        foreach (var (button, sponsor) in tabButtons.Zip(ClanGrowth.Sponsors))
            button.isChecked = sponsor == type;
        var own = ClanManager.instance.GetClanSponTypeToLevel(type);
        var levels = ClanLevelTable.Instance.GetClanLevelDataList((int)type).FindAll(row => row.name.Length > 0);
        _scrollView.Initialization(levels.Count, (entry, index) =>
        {
            if (index < levels.Count)
                entry.GetComponent<UIClanSponsorListItem>()?.Init(levels[index], own);
        });
        _scrollView.SetFocusListItem(Math.Max(0, levels.FindLastIndex(row => row.level <= own)), float.MaxValue);
    }
}

/// <summary>A level, and what it brings.</summary>
public sealed class UIClanSponsorListItem : SceneComponent
{
    public UILabel level = null!;
    public UILabelHelper caption = null!, desc = null!;
    public SceneObject reached = null!;

    public void Init(ClanLevel row, int own)
    {
        level.text = $"{row.level}";
        caption.SetTextWithId(row.name);
        desc.SetTextWithId(row.desc);
        reached.active = row.level <= own;
    }
}
