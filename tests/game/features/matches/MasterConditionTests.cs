using Game.Tests.Fight;

namespace Game.Tests.Features.Matches;

public sealed class MasterConditionTests
{
    /// <summary>The player attacks: what helps him, and what he does to the other one, may begin with all its steps.</summary>
    [TestCase(1, true, false)]
    [TestCase(2, false, true)]
    [TestCase(3, true, true)]
    public void WhatBuildsUpBeginsFull(float reach, bool ownHelp, bool burdenOfOther)
    {
        using var ring = new TestRing();
        var row = new MLBuffConfigList { MLBuffID = 1, MLBuffType = MLBuffType.MLBF_AlwaysMaxStack, MLBuffParamList = [reach], TargetCharacterList = [0] };
        MasterLeagueBuffTable.Instance.Fill(new() { MLBuffConfigDataList = [row] });
        MasterLeagueBuffManager.SetLeagueBuff(new() { PreliminaryAtkBuffList = [1] });
        var league = new SceneObject("League").Add<MasterLeagueIngameFightMode>();

        Assert.That((Begins(ring.Player, BuffType.Buff), Begins(ring.Enemy, BuffType.Debuff)), Is.EqualTo((ownHelp, burdenOfOther)));
        Assert.That((Begins(ring.Player, BuffType.Debuff), Begins(ring.Enemy, BuffType.Buff)), Is.EqualTo((false, false)));
        MasterLeagueBuffManager.SetLeagueBuff(new());

        bool Begins(Character holder, BuffType type) => league.StartsAtMaxStack(holder, type);
    }

    /// <summary>Parts of levels count together, and what is for another boxer counts for nobody.</summary>
    [Test]
    public void WhatHelpsAttackersHelpsThePlayer()
    {
        using var ring = new TestRing();
        MasterLeagueBuffTable.Instance.Fill(new()
        {
            MLBuffConfigDataList = [Lift(1, 2.7f, 0), Lift(2, 1.6f, 0), Lift(3, 9, ring.Enemy.CharId)],
            MLBuffTypeParamInfoDataList = [new() { InfoID = 1, InfoType = MLBFInfoType.MLBF_InfoType_Stat, DataListList = [(int)StatType.POWER_JAB] }],
        });
        MasterLeagueBuffManager.SetLeagueBuff(new() { PreliminaryAtkBuffList = [1, 2, 3] });

        Assert.That((LevelsOf(ring.Player), LevelsOf(ring.Enemy)), Is.EqualTo((4, 0)));
        MasterLeagueBuffManager.SetLeagueBuff(new());

        static MLBuffConfigList Lift(int id, float levels, int boxer) => new()
        {
            MLBuffID = id, MLBuffType = MLBuffType.MLBF_StatLevel_UpDown, MLBuffParamList = [levels], SetParamInfoIDList = [1], TargetCharacterList = [boxer],
        };

        static int LevelsOf(Character boxer)
        {
            MasterLeagueBuffManager.ApplyMasterLeagueBuff(boxer);
            return (int)boxer.statSystem!.GetTable<InGameBuffStatTable>()!.GetValue(GearOptionType.STAT_LEVEL, (int)StatType.POWER_JAB);
        }
    }

    /// <summary>Of health it is a share, and of other stats a share of the levels that he has trained. Some of it is only for whoever wears one of some pieces, or all of them.</summary>
    [TestCase(0, false, true)]
    [TestCase(1, false, false)]
    [TestCase(1, true, true)]
    [TestCase(2, true, false)]
    public void HelpByPercentGrowsWithTheBoxer(int gearRule, bool wearsOne, bool helps)
    {
        const int Piece = 30706, Other = 30806;
        using var ring = new TestRing();
        MasterLeagueBuffTable.Instance.Fill(new()
        {
            MLBuffConfigDataList = [new()
                { MLBuffID = 1, MLBuffType = MLBuffType.MLBF_StatPct_UpDown, MLBuffParamList = [400, gearRule], SetParamInfoIDList = [1, 2], TargetCharacterList = [0] }],
            MLBuffTypeParamInfoDataList =
            [
                new() { InfoID = 1, InfoType = MLBFInfoType.MLBF_InfoType_Stat, DataListList = [(int)StatType.HEALTH, (int)StatType.POWER_JAB] },
                new() { InfoID = 2, InfoType = MLBFInfoType.MLBF_InfoType_ItemID, DataListList = [Piece, Other] },
            ],
        });
        MasterLeagueBuffManager.SetLeagueBuff(new() { PreliminaryAtkBuffList = [1] });
        typeof(Character).GetProperty(nameof(Character.EquippedGears))!.SetValue(ring.Player, new List<GearItem?> { null, wearsOne ? new() { id = Piece } : new() { id = 1 } });

        MasterLeagueBuffManager.ApplyMasterLeagueBuff(ring.Player);
        var table = ring.Player.statSystem!.GetTable<InGameBuffStatTable>()!;
        Assert.That((table.GetValue(GearOptionType.STAT_PCT, (int)StatType.HEALTH), table.GetValue(GearOptionType.STAT_LEVEL, (int)StatType.POWER_JAB)),
            Is.EqualTo(helps ? (40f, 4f) : (0f, 0f)));
        MasterLeagueBuffManager.SetLeagueBuff(new());
    }
}
