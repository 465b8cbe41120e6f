using Engine;

namespace Desktop;

/// <summary>Shows a reward on the icon beside it.</summary>
public sealed class SampleReward : SceneComponent
{
    public string type = "G";
    public int id, amount;

    /// <summary>It was there already, and became so much gold.</summary>
    public int had;

    /// <summary>Just received.</summary>
    public bool isNew;

    protected override void Started()
    {
        StageTables.Need();
        var icon = sceneObject.Get<UICommonRewardIcon>()!;
        if (isNew)
            icon.Init(new GameItemReward(type, id, amount), showNew: true, showPremiumFx: true);
        else
            icon.Set(new RewardItem(type, id, amount), true, true, amount);
        if (had > 0)
            icon.ShowDuplicateExchangeReward(new GameItemReward("G", 0, had));
    }
}
