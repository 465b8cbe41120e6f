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
        var row = new MLBuffConfigList { MLBuffID = 1, MLBuffType = MLBuffType.MLBF_AlwaysMaxStack, MLBuffParamList = [reach] };
        ((IDataTable)MasterLeagueBuffTable.Instance).Build(new(), new MasterLeagueBuffContainer { MLBuffConfigDataList = [row] }, false);
        MasterLeagueBuffManager.SetLeagueBuff(new() { PreliminaryAtkBuffList = [1] });
        var league = new SceneObject("League").Add<MasterLeagueIngameFightMode>();

        Assert.That((Begins(ring.Player, BuffType.Buff), Begins(ring.Enemy, BuffType.Debuff)), Is.EqualTo((ownHelp, burdenOfOther)));
        Assert.That((Begins(ring.Player, BuffType.Debuff), Begins(ring.Enemy, BuffType.Buff)), Is.EqualTo((false, false)));
        MasterLeagueBuffManager.SetLeagueBuff(new());

        bool Begins(Character holder, BuffType type) => league.StartsAtMaxStack(holder, type);
    }
}
