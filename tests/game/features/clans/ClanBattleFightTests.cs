using Game.Features.Clans.Battle;
using Game.Tests.Fight;

namespace Game.Tests.Features.Clans;

/// <summary>An attack in a clan battle begins where those before it have left the defender, and each side has what its clan gives it.</summary>
public sealed class ClanBattleFightTests
{
    [TestCase(40, 0.4f)]
    [TestCase(100, 1)]
    [TestCase(0, 1, TestName = "nobody has told how he is")]
    public void TheDefenderStillHasHisWounds(int percent, float share)
    {
        using var ring = new TestRing();
        var battle = new SceneObject("Battle").Add<ClanBattleFightMode>();
        battle.Attack = new() { MY_PLAYER_MATCHUSERPROFILE = new(), OPPONENT_MATCHUSERPROFILE = new(), OPPONENT_HP_PERCENT = percent };

        Assert.That(battle.GetCondition(ring.Enemy)?.hp / ring.Enemy.maxHP, Is.EqualTo(share).Within(0.001f));
        Assert.That(battle.GetCondition(ring.Player)?.hp, Is.EqualTo(ring.Player.maxHP));
        Assert.That(battle.resultNote, Is.Empty, "without points nobody speaks of them");
    }

    /// <summary>Some of what a clan gives helps only who attacks, some only who defends.</summary>
    [TestCase(true, 1 + 4)]
    [TestCase(false, 2 + 4)]
    public void AClanHelpsEachSideInItsOwnWay(bool attacks, int expected)
    {
        using var ring = new TestRing();
        eClanEffectConditionType[] conditions = [eClanEffectConditionType.OFFENSE, eClanEffectConditionType.DEFENSE, eClanEffectConditionType.ALL];
        ClanOptionTable.Instance.Fill(new()
        {
            clan_option_data = [.. conditions.Select((condition, place) => new ClanOptionData
                { OptionID = place + 1, Effect_Condition = (int)condition, gearOptionType = GearOptionType.STAT_PCT, typeParam = (int)StatType.POWER_JAB, value = 1 << place })],
        });

        ClanBuffs.ApplyClanBattleBuff(ring.Player, new() { Option_List = [.. Enumerable.Range(1, 3).Select(id => new ClanOption { option_id = id })] }, attacks);

        Assert.That(ring.Player.statSystem!.GetTable<ClanBuffStatTable>()!.GetValue(GearOptionType.STAT_PCT, (int)StatType.POWER_JAB), Is.EqualTo(expected));
        ClanOptionTable.Instance.Release();
    }
}
