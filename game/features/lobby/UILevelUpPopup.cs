namespace Game.Features.Lobby;

/// <summary>The player has reached a new level. Above a hundred the hundreds stand beside the number.</summary>
public sealed class UILevelUpPopup : UIPopupActivity
{
    public const string NAME = "LevelUpPopup";

    /// <summary>The new level, and the one that he had; without that, the one below.</summary>
    public static readonly IntentKey<int> LEVEL = new(), LEVEL_BEFORE = new();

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
        var (level, before) = (it.Get(LEVEL), it.Contains(LEVEL_BEFORE) ? it.Get(LEVEL_BEFORE) : it.Get(LEVEL) - 1);
        var (hundreds, rest) = Split(level);
        mark.sceneObject.active = hundreds > 0;
        mark.text = $"{hundreds}";
        levelLabel.DoRefresh([rest]);
        if (Split(before + 1).hundreds == 0)
            RewardListItem.Create(guides, nameof(RewardListItem), new(RewardTypes.REWARD_STAT_LEVEL_UP, (int)StatType.ALL, level - before));
        RewardListItem.Create(guides, nameof(RewardListItem), new(RewardTypes.REWARD_SKILL, 0, (level - before) * (int)ConstantTable.Instance[ConstantsType.LevelRewardSkillPoint]));
        rewards.Set(Enumerable.Range(before + 1, level - before).SelectMany(RewardsOf));
        rewards.Play();
        SetOnOK(it);
    }

    public override void OnCancel() => OnOK();
}
