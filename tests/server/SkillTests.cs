namespace Server.Tests;

public sealed class SkillTests
{
    const int First = TestTables.FirstSkill, Next = TestTables.NextSkill;

    [Test]
    public void SparringIsFreeOnceADay()
    {
        using var server = new TestServer();
        server.Begin();

        Assert.That((Spar("FREE"), Spar("FREE"), Spar("TICKET")), Is.EqualTo((true, false, true)));
        server.Now = server.Now.AddDays(1);
        Assert.That(Spar("FREE"), Is.True);

        bool Spar(string how) => (int)server.Send("Gym/RequestAcquireSparingSkill", ("A_CH_ID", TestTables.Face), (how, true))["RESULT"] == 0;
    }

    /// <summary>Diamonds may have paid for it.</summary>
    [Test]
    public void SparringAgainTakesNoTimeFromAForm()
    {
        using var server = new TestServer();
        server.Begin();
        var until = server.Now.UtcDateTime.AddHours(5);
        server.Account.Change<Boxers>().Main!.SPR_Buff_expired_date = until;

        Assert.That((int)server.Send("Gym/RequestAcquireSparingSkill", ("A_CH_ID", TestTables.Face), ("FREE", true))["RESULT"]!, Is.Zero);
        Assert.That(server.Account.Get<Boxers>().Main!.SPR_Buff_expired_date, Is.EqualTo(until));
    }

    [Test]
    public void PointsBuySkillsAndLevelsAndComeBack()
    {
        using var server = new TestServer();
        server.Begin();

        Assert.That(Ask("requestPurchaseSkill", TestTables.LateSkill), Is.Null, "it opens later");
        Assert.That(Ask("requestPurchaseSkill", First), Is.Null, "the boxer knows it");
        Assert.That(Ask("requestPurchaseSkill", Next), Is.EqualTo(2));
        Assert.That(Ask("requestUpdateSkillAbility", Next, 2), Is.Null, "there is one more level");
        Assert.That(Ask("requestUpdateSkillAbility", Next, 1), Is.EqualTo(1));
        Assert.That(Ask("requestUpdateSkillAbility", Next, 1), Is.Null, "that was the last one");
        Assert.That(Ask("RequestResetSkill", 0), Is.EqualTo(4));
        Assert.That(Ask("requestEquipSkill", Next), Is.Null, "it is forgotten");
        Assert.That(Ask("RequestResetSkill", 0), Is.Null, "nothing would come back");

        // The points that are left, or nothing when the server refuses.
        int? Ask(string request, int skill, int levels = 0)
        {
            var answer = server.Send($"Skill/{request}", ("CHARACTER_ID", TestTables.Face), ("SKILL_ID", skill), ("SLOT_IDX", 2),
                ("ABILITY_1_INCREASE_VALUE", levels), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0));
            return (int)answer["RESULT"] == 0 ? (int)answer["PRESET_CHARACTER_DATA"]![0]!["skillpoint"] : null;
        }
    }

    [TestCase(TestTables.Face, true)]
    [TestCase(TestTables.Face + 1, false)]
    public void SomeSkillsAreForOneBoxer(int boxer, bool isTaught)
    {
        using var server = new TestServer();
        server.Begin();
        var skill = SkillTable.Instance.Get(Next)!;
        skill.equipID = boxer;

        Assert.That((int)server.Send("Skill/requestPurchaseSkill", ("CHARACTER_ID", TestTables.Face), ("SKILL_ID", Next))["RESULT"] == 0, Is.EqualTo(isTaught));
        skill.equipID = 0;
    }

    [Test]
    public void ABoxerFightsWithEachOfHisSkillsOnce()
    {
        const int Other = TestTables.Face + 1;
        using var server = new TestServer();
        server.Begin();
        server.Change(account =>
        {
            account.AddBoxer(Other, account.Now);
            account.Change<Boxers>().Skills = [.. from boxer in new[] { TestTables.Face, Other } select new SkillItem { Character_id = boxer, Skill_ID = First }];
            account.Change<Boxers>().SkillSlots = [.. from boxer in new[] { TestTables.Face, Other } from slot in Enumerable.Range(1, 3)
                                                      select new SkillSlotItem { Character_id = boxer, SlotIdx = (byte)slot, EquippedSkillId = SkillSlotItem.Empty }];
        });

        Assert.That((Choose(TestTables.Face, SkillTable.STANCE_SLOTIDX), Choose(TestTables.Face, 2)), Is.EqualTo((false, true)), "it is no stance");
        Assert.That((Choose(TestTables.Face, 3), Choose(TestTables.Face, 2)), Is.EqualTo((false, true)), "it has its place");
        Assert.That(Choose(Other, 3), Is.True, "the other one has his own");
        Assert.That((Ask("requestUnEquipSkill", TestTables.Face, 2), Choose(TestTables.Face, 3)), Is.EqualTo((true, true)));

        bool Choose(int boxer, int slot) => Ask("requestEquipSkill", boxer, slot);
        bool Ask(string request, int boxer, int slot) => (int)server.Send($"Skill/{request}", ("CHARACTER_ID", boxer), ("SKILL_ID", First), ("SLOT_IDX", slot))["RESULT"] == 0;
    }

    /// <summary>In the place for stances a stance, and nowhere else.</summary>
    [Test]
    public void WhomNobodyPlaysHasEachSkillInItsPlace()
    {
        using var server = new TestServer();
        server.Begin();
        var (stance, slots) = (SkillTable.Instance.Get(Next)!, SkillTable.Instance.Slots);
        var (kind, count) = (stance.Skill_Type, slots.Count);
        stance.Skill_Type = SkillType.STANCE;
        slots.AddRange(Enumerable.Range(1, 2).Select(place => new SkillSlotItemData { SlotIdx = place, IsShow = true }));
        server.Account.Change<Boxers>().Main!.skillpoint = 100;

        server.Account.Train(taste: 0, level: 20);

        slots.RemoveRange(count, 2);
        stance.Skill_Type = kind;
        Assert.That(server.Account.Get<Boxers>().SkillSlots.Select(slot => (slot.SlotIdx == SkillTable.STANCE_SLOTIDX, slot.EquippedSkillId == Next)),
            Is.EquivalentTo(new[] { (true, true), (false, false) }));
    }

    [Test]
    public void WhoTakesHisTimeLearnsForLess()
    {
        using var server = new TestServer();
        server.Begin();
        Ask("requestPurchaseSkill");

        Assert.That(Ask("requestCompleteUpgradeAbility"), Is.Null, "he learns nothing");
        Assert.That(Ask("requestStartUpgradeAbility", 0), Is.Null, "nothing would be saved");
        Assert.That(Ask("requestStartUpgradeAbility", 1), Is.EqualTo((1, 0)));
        Assert.That(Ask("requestStartUpgradeAbility", 1), Is.Null, "he learns already");
        Assert.That(Ask("requestUpdateSkillAbility", 1), Is.Null, "and not the same twice");
        Assert.That(Ask("requestCancelUpgradeAbility"), Is.EqualTo((4, 0)), "all points are back");
        Assert.That(Ask("requestCancelUpgradeAbility"), Is.Null, "and come back once");
        Ask("requestStartUpgradeAbility", 1);
        Assert.That(Ask("requestCompleteUpgradeAbility"), Is.Null, "it takes an hour");

        server.Now = server.Now.AddHours(1);
        Assert.That(Ask("requestCancelUpgradeAbility"), Is.Null, "he knows it");
        Assert.That(Ask("requestCompleteUpgradeAbility"), Is.EqualTo((1, 1)));
        Assert.That(Ask("requestCompleteUpgradeAbility"), Is.Null, "he has learned it");
        Assert.That((int)server.Send("Skill/RequestResetSkill", ("CHARACTER_ID", TestTables.Face))["PRESET_CHARACTER_DATA"]![0]!["skillpoint"], Is.EqualTo(4), "no more than he paid");

        // The points that are left and the level, or nothing when the server refuses.
        (int points, int level)? Ask(string request, int levels = 0)
        {
            var answer = server.Send($"Skill/{request}", ("CHARACTER_ID", TestTables.Face), ("SKILL_ID", TestTables.DearSkill),
                ("ABILITY_1_INCREASE_VALUE", levels), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0));
            return (int)answer["RESULT"] == 0 ? ((int)answer["PRESET_CHARACTER_DATA"]![0]!["skillpoint"], (int)answer["SKILL_DATA"]!["AbilityLevel_1"]) : null;
        }
    }

    [Test]
    public void WhoeverComesLaterHasThePointsOfTheOthers()
    {
        using var server = new TestServer();
        server.Begin();
        server.Account.Give(RewardTypes.REWARD_SKILL, 20);
        foreach (var request in new[] { "requestPurchaseSkill", "requestUpdateSkillAbility" })
            server.Send($"Skill/{request}", ("CHARACTER_ID", TestTables.Face), ("SKILL_ID", TestTables.DearSkill),
                ("ABILITY_1_INCREASE_VALUE", 1), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0));

        server.Account.AddBoxer(TestTables.Face + 1, server.Now.UtcDateTime);
        Assert.That(server.Account.Get<Boxers>().Presets.ConvertAll(boxer => boxer.skillpoint), Is.EqualTo(new[] { 20, 24 }), "with those that they have spent");

        server.Account.Change<Boxers>().Presets[1].skillpoint = 4;
        server.Send("Game/requestGameData");
        Assert.That(server.Account.Get<Boxers>().Presets.ConvertAll(boxer => boxer.skillpoint), Is.EqualTo(new[] { 20, 24 }), "also in an old account");
    }
}
