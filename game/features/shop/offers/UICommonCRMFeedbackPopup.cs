namespace Game.Features.Shop.Offers;

/// <summary>What a purchase brought. A single thing only passes by, several are shown until the player has seen them.</summary>
public sealed class UICommonCRMFeedbackPopup : UIPopupActivity
{
    /// <summary>As many as the small one holds.</summary>
    const int Few = 10;
    const string NAME = "CommonCRMFeedbackPopup";
    public static readonly IntentKey<List<GameItemReward>> REWARD_LIST = new();

    public UIGrid grid = null!;

    public static void Tell(List<GameItemReward?> goods)
    {
        var all = new BoxContents(goods).Stacked;
        if (all.Count > 1)
            UIPopupUtil.ShowPopup(all.Count > Few ? $"{NAME}_Many" : NAME, new() { { REWARD_LIST, all } });
        else if (all is [var only] && only.TYPE is not (RewardTypes.REWARD_CASH or RewardTypes.REWARD_GOLD))
            Toast.Create(only.VALUE > 1 ? $"{only.GetName()} {StringTable.Instance.Format("Common_Times", only.VALUE)}" : only.GetName(), Toast.eBgColorType.Blue).Show();
    }

    public override void OnCreate(Intent it)
    {
        var marks = new NewMarks();
        foreach (var reward in it.Get(REWARD_LIST)!)
            UICommonRewardIcon_RecyclingScrollListItem.Attach(grid.transform)?.Set(reward, marks.IsNew(reward));
        grid.Reposition();
        Sounds.Play("Global_UI_Skill_Unlock");
    }

    public override void OnClose()
    {
    }
}
