namespace Game.Features.Lobby;

/// <summary>The player has reached a new level. Above a hundred the hundreds stand beside the number.</summary>
public sealed class UILevelUpPopup : UIPopupActivity
{
    public const string NAME = "LevelUpPopup";

    public static readonly IntentKey<int> LEVEL = new();

    public UILabelHelper levelLabel = null!;

    /// <summary>What the boxers get, in words.</summary>
    public Transform guides = null!;

    public UIArcadeRewardContainer rewards = null!;

    /// <summary>Holds the hundreds.</summary>
    public UILabel mark = null!;

    /// <summary>Levels are counted in hundreds: 200 is the last of the first hundred above a hundred.</summary>
    public static (int hundreds, int rest) Split(int level) => ((level - 1) / 100, (level - 1) % 100 + 1);

    /// <summary>What a level pays.</summary>
    public static IEnumerable<RewardItem> RewardsOf(int level) => AchievementTable.Items.Values
        .Where(row => row.AchievementType == AchievementType.PLAYER_LEVEL && row.AchievementValue == $"{level}").SelectMany(row => row.Rewards ?? []);

    public override void OnCreate(Intent it)
    {
        var (hundreds, rest) = Split(it.Get(LEVEL));
        mark.sceneObject.active = hundreds > 0;
        mark.text = $"{hundreds}";
        levelLabel.DoRefresh([rest]);
        if (hundreds == 0)
            RewardListItem.Create(guides, nameof(RewardListItem), new(RewardTypes.REWARD_STAT_LEVEL_UP, (int)StatType.ALL, 1));
        RewardListItem.Create(guides, nameof(RewardListItem), new(RewardTypes.REWARD_SKILL, 0, (int)ConstantTable.Instance[ConstantsType.LevelRewardSkillPoint]));
        rewards.Set(RewardsOf(it.Get(LEVEL)));
        rewards.Play();
        SetOnOK(it);
    }

    public override void OnCancel() => OnOK();

    public override void OnClose()
    {
    }
}
