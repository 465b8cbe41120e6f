/*
 * Checks what a player can do with one or two boxers: train, spar, dress, learn skills, hire
 * staff, please sponsors, own goods and choose options for his gear. Partner gives him the second
 * boxer, and several tests then run a request for both and compare them. Costs and gains are short
 * texts such as "C-100, Y-50", the difference in what he owns before and after. Limits are tried
 * on both sides, one minute, second or point short and then just enough. The tests of gear options
 * share Drawn, With and Choose, which list the options, put one on the gloves and ask for another.
 */
using static Server.Tests.Possessions;

namespace Server.Tests;

/// <summary>What two boxers of a player do together, and what he shows and owns.</summary>
public sealed partial class PriceTests
{
    /// <summary>A boxer for the one with whom the player began.</summary>
    int Partner()
    {
        var partner = CharacterTable.Instance.GetSelectableCommonDatas().First(face => face.CharacterID != Boxer).CharacterID;
        // He comes as a reward through Give and not through a request of the player, so no price
        // is paid for him.
        _server.Change(account => account.Give(new(RewardTypes.REWARD_ITEM, partner, 1), account.Now));
        return partner;
    }

    /// <summary>The partner learns too, and with passes every training is a great one.</summary>
    [Test]
    public void PartnersTrainTogether()
    {
        var (one, other) = (Boxer, Partner());
        Use("Gym/RequestGymInfo");
        Have(90008, 500);
        (string, object)[] training = [("CHARACTER_ID", one), ("GOODS_SLOT", new[] { 1 }), ("GOODS_STAT", new[] { 0 }), ("TRAINING_CNT", 1), ("PARTNER_CHARACTER_ID", other)];
        Bill("Gym/RequestIntensiveTraining", "C-100, Y-50", training);
        // The pass adds 50 pieces of item 90008 to the bill and lowers neither the C nor the Y.
        Bill("Gym/RequestIntensiveTraining", "C-100, I90008-50, Y-50", [.. training, ("MEMBER_SHIP_ID", 90008)]);
        Have(90001, 500);
        // He owns 500 of these as well, so the refusal is due to the kind of item and not to a
        // lack of it.
        Assert.That((int)_server.Send("Gym/RequestIntensiveTraining", [.. training, ("MEMBER_SHIP_ID", 90001)])["RESULT"], Is.Not.Zero, "a drink is no pass");
        var learned = new[] { one, other }.Select(boxer => _server.Account.Get<Boxers>().Stats[boxer][StatType.POWER_JAB]).ToList();
        Assert.That(learned.TrueForAll(stat => stat.STAT_LEVEL > 0));
        // training[..^1] drops the last entry, which is the partner, so that the body names
        // PARTNER_CHARACTER_ID once.
        Assert.That((int)_server.Send("Gym/RequestIntensiveTraining", [.. training[..^1], ("PARTNER_CHARACTER_ID", one)])["RESULT"], Is.Not.Zero, "nobody is his own partner");
        Assert.That(learned[0].STAT_LEVEL, Is.GreaterThan(learned[1].STAT_LEVEL), "the partner less");
    }

    /// <summary>One of the first level takes ten minutes.</summary>
    [TestCase(9, 0)]
    [TestCase(10, 100)]
    public void WornMachinesMendByThemselves(int minutes, int durability)
    {
        Use("Gym/RequestGymInfo");
        // From a durability of 1, a single training wears the machine out. After 9 minutes it
        // still stands at 0 and after 10 at 100, so it mends in one go and not bit by bit.
        _server.Change(account => account.Change<GymGoods>().Find(1)!.durability = 1);
        Use("Gym/RequestTraining", ("CHARACTER_ID", Boxer), ("GOODS_SLOT", new[] { 1 }), ("GOODS_STAT", new[] { 0 }));
        _server.Now += TimeSpan.FromMinutes(minutes);
        Use("Gym/RequestGymInfo");
        Assert.That(_server.Account.Get<GymGoods>().Find(1)!.durability, Is.EqualTo(durability));
    }

    /// <summary>
    /// One request repairs a machine at 0, the other raises the level of one at 40 and makes it
    /// whole on the way. The clock stands still in between. The body carries both GOODS_LIST and
    /// GOODS_ID, so that one test serves both requests.
    /// </summary>
    [TestCase("RepairSportingGoods", 0)]
    [TestCase("LevelupSportingGoods", 40)]
    public void AMachineIsWholeAtOnceForWhoPays(string request, int durability)
    {
        Use("Gym/RequestGymInfo");
        _server.Change(account => (account.Change<GymGoods>().Find(1)!.durability, account.Change<GymGoods>().Find(1)!.repair_time) = (durability, account.Now));
        Use($"Gym/Request{request}", ("GOODS_LIST", new[] { 1 }), ("GOODS_ID", 1));
        Assert.That(_server.Account.Get<GymGoods>().Find(1)!.durability, Is.EqualTo(100));
    }

    /// <summary>
    /// The boxer under A_CH_ID must get a form for attack and the one under D_CH_ID a form for
    /// defence, and a single bill of Y-10 covers both.
    /// </summary>
    [Test]
    public void PartnersSparTogether()
    {
        var (one, other) = (Boxer, Partner());
        Bill("Gym/RequestAcquireSparingSkill", "Y-10", ("A_CH_ID", one), ("D_CH_ID", other), ("TICKET", true));
        Assert.That(SidesOf(one, other), Is.EqualTo(new[] { SparringBuffType.Attack, SparringBuffType.Defense }));
        Assert.That(Sparring.IsReadyForOthers(_server.Account));

        // The way goes from the boxer's SPR_Buff_ID to its group, and from the group to the
        // selection whose Target names the side.
        IEnumerable<SparringBuffType> SidesOf(params int[] boxers) => boxers.Select(boxer => SparringBuffSelectTable.Instance.GetSPRBuffGroup(_server.Account.Get<Boxers>().Find(boxer)!.SPR_Buff_ID))
            .Select(form => (SparringBuffType)SparringBuffSelectTable.Instance.GetSPRBuffGroupSelectByGroupID(form!.SPRBuffGroupID)!.Target);
    }

    /// <summary>Whoever pays again hopes for a better one.</summary>
    [Test]
    public void EachSparringDrawsTheFormAnew() => Assert.That(Enumerable.Range(0, 20).Select(_ =>
    {
        Use("Gym/RequestAcquireSparingSkill", ("A_CH_ID", Boxer), ("TICKET", true));
        // Draws may repeat, so the test asks for no more than two different forms among twenty.
        return _server.Account.Get<Boxers>().Main!.SPR_Buff_ID;
    }).Distinct().Count(), Is.GreaterThan(1));

    /// <summary>
    /// The roles move one at a time. First the partner becomes the defender while the first boxer
    /// still leads; then the partner leads too and keeps the defence, so one boxer may hold both
    /// roles.
    /// </summary>
    [Test]
    public void OneLeadsAndOneDefends()
    {
        var (one, other) = (Boxer, Partner());
        Assert.That(_server.Account.Get<Boxers>().Stats[other].Values.Sum(stat => stat.STAT_LEVEL), Is.Positive, "he has trained before he came");
        Assert.That((Choose(ZRServiceAddress.url_requestSelectDefenseCharacter), Choose(ZRServiceAddress.url_requestSelectMainCharacter)), Is.EqualTo(((one, other), (other, other))));

        (int, int) Choose(string path)
        {
            Use(path, ("CHARACTER_ID", other));
            // Single throws unless exactly one boxer has the mark, so a role left with two boxers,
            // or with nobody, fails here too.
            return (_server.Account.Get<Boxers>().Presets.Single(boxer => boxer.Main).Character_id, _server.Account.Get<Boxers>().Presets.Single(boxer => boxer.def).Character_id);
        }
    }

    /// <summary>What the second one learns, wears and uses costs what it cost the first, and takes nothing from him.</summary>
    [Test]
    public void WhatOneDoesLeavesTheOther()
    {
        var (one, other) = (Boxer, Partner());
        Use("Gym/RequestGymInfo");
        (string, object)[] training = [("GOODS_SLOT", new[] { 1 }), ("GOODS_STAT", new[] { 0 })];
        // Gives the first boxer something learned, which the partner's requests below could spoil.
        Use("Gym/RequestTraining", [("CHARACTER_ID", one), .. training]);
        _server.Change(account =>
        {
            account.Change<Boxers>().Presets.ForEach(boxer => boxer.skillpoint = 500);
            account.Change<PlayerVip>().Set(50001, 1, 0, 0);
        });
        (string, object)[] levels = [("ABILITY_1_INCREASE_VALUE", 3), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0)];
        (string, object)[] skill = [("SKILL_ID", 102), ("SLOT_IDX", 2), .. levels];
        // Two pieces for the same place, one for each boxer. Each wears a serial of his own, so
        // dressing the partner gives no cause to undress the first.
        var hats = CostumeItemTable.Items.Values.Where(row => row.costumeType == CostumeItemTable.Instance.Get(406)!.costumeType).Take(2).ToList();
        hats.ForEach(hat => Have(hat.itemID, 1));
        // The order matters, since all steps work on one account: a mastery is set before it is
        // equipped, a skill is bought before it is raised, and a gear slot is filled before it is
        // released. Each body is a function of the boxer, because masteries, hats and sparring
        // differ from one to the other.
        foreach (var (path, body) in new (string, Func<int, (string, object)[]>)[]
        {
            ("Character/RequestMasterySet", boxer => [("MASTERY_ID", MasteryOf(boxer, 0)), ("SKIP", true)]),
            ("Character/RequestMasterySet", boxer => [("MASTERY_ID", MasteryOf(boxer, 1)), ("SKIP", true)]),
            ("Character/RequestMasteryEquip", boxer => [("MASTERY_ID", MasteryOf(boxer, 0))]),
            ("Character/RequestMasteryEquip", boxer => [("MASTERY_ID", MasteryOf(boxer, 1))]),
            ("Skill/requestPurchaseSkill", _ => skill), ("Skill/requestUpdateSkillAbility", _ => skill), ("Skill/requestEquipSkill", _ => skill),
            ("Skill/requestStartUpgradeAbility", _ => skill), ("Skill/requestUpgradeImmediately", _ => skill), ("Skill/requestUnEquipSkill", _ => skill),
            ("Skill/RequestResetSkill", _ => []),
            ("GameItem/requestItemEquip", boxer => [("ITEM_SN", HatOf(boxer)), ("COSTUME_TYPE", (int)hats[0].costumeType)]),
            ("GameItem/requestUpdateGearSlot", _ => [("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT2), ("GEAR_SN", Top(30703))]),
            ("GameItem/requestReleaseGearSlot", _ => [("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT2)]),
            ("Vip/RequestEquipVip", _ => [("VIPID", 50001)]),
            ("Gym/RequestTraining", _ => training),
            ("Gym/RequestAcquireSparingSkill", boxer => [("A_CH_ID", boxer), ("TICKET", true)]),
            ("Gym/RequestUpdateSparingSkillTime", boxer => [("A_CH_ID", boxer)]),
        })
        {
            // Tuples run from left to right: the first boxer's request and its price come before
            // the picture of his state. Then the partner sends the same request. Each row that the
            // first one had must still be there word for word, and a changed one turns up in the
            // failure text.
            var (price, first) = (PriceFor(one, path, body(one)), StateOf(one));
            Assert.That((PriceFor(other, path, body(other)), string.Join(", ", first.Except(StateOf(one)))), Is.EqualTo((price, "")), path);
        }

        long HatOf(int boxer) => _server.Account.Get<Bag>().Find(hats[boxer == one ? 0 : 1].itemID)!.sn;

        static int MasteryOf(int boxer, int place) =>
            CharacterMasteryTable.Items.Values.Where(row => row.CharacterID == boxer && row.MasteryLevel == 1).ElementAt(place).CharacterMasteryId;

        string PriceFor(int boxer, string path, (string, object)[] body)
        {
            // The body has been built by now, so whatever Top did to find a serial is not part of
            // the price.
            var before = Owned();
            Use(path, [("CHARACTER_ID", boxer), .. body]);
            var after = Owned();

            // Of the first one alone.
            after["S"] = before["S"];
            return Changes(before, after);
        }

        List<string> StateOf(int boxer)
        {
            var (boxers, known) = (_server.Account.Get<Boxers>(), _server.Account.Get<Mastered>());
            IEnumerable<object> rows =
            [
                boxers.Find(boxer)!, boxers.Stats[boxer], .. known.Masteries.Where(mastery => mastery.character_id == boxer),
                .. boxers.Skills.Where(skill => skill.Character_id == boxer), .. boxers.SkillSlots.Where(slot => slot.Character_id == boxer),
                .. boxers.GearSlots.Where(slot => slot.Character_id == boxer), .. boxers.Costumes.Where(slot => slot.Character_id == boxer),
            ];
            // Text is kept instead of the objects, because an object changed in place would be
            // equal to itself and show no difference.
            return [.. rows.Select(row => JsonMapper.ToJson(row))];
        }
    }

    /// <summary>With the level that the list names, no earlier and no later.</summary>
    [Test]
    public void EachOfTheStaffComesWithHisLevel()
    {
        // Rows for level 1 or lower are left out, as the check needs a lower level to start from.
        // For one that needs level 5, the account is set to 4 and he must be locked, then to 5 and
        // he must be unlocked.
        foreach (var row in StaffProductTable.Instance.GetStaffItemList().Where(row => AchievementTable.LevelOf(row.UnlockAchvID) > 1).OrderBy(row => AchievementTable.LevelOf(row.UnlockAchvID)))
            Assert.That(new[] { -1, 0 }.Select(more =>
            {
                _server.Change(account => account.Change<ProfileData>().Level = (short)(AchievementTable.LevelOf(row.UnlockAchvID) + more));
                return _server.Send("Staff/RequestStaffInfo").ToObject<List<StaffInfo>>("STAFF_INFO")!.Find(member => member.id == row.StaffID)!.unlock;
            }), Is.EqualTo(new[] { false, true }), row.StaffName);
    }

    /// <summary>
    /// GetExtraIncome gives null for a level without work. Sixty levels on end, counted from the
    /// lowest MinLv, must show no such gap.
    /// </summary>
    [Test]
    public void EachLevelHasItsWork() => Assert.That(
        Enumerable.Range(ExtraIncomeTable.Items.Values.Min(row => row.MinLv), 60).Where(level => ExtraIncomeTable.Instance.GetExtraIncome(level) == null), Is.Empty);

    /// <summary>Ten times ten points, or some of thirty: whoever has worked least comes for a day.</summary>
    [Test]
    public void WhoeverHiresOftenIsThanked()
    {
        var hours = Enumerable.Range(0, 8).Select(_ =>
        {
            var before = Owned();
            Use("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70022));
            // Before the first hire the entry may be missing and then counts as 0. The space at
            // the end belongs to the key.
            return Owned()["hours "] - before.GetValueOrDefault("hours ");
        });
        // 168 hours are seven days, and 192 hold one day more as thanks. With 30 points for a hire
        // and 100 for the day, the points go 30, 60, 90, 120 and 20 stay; then 50, 80, 110 and 10
        // stay; then 40. So the fourth and the seventh hire bring the extra day.
        Assert.That(hours, Is.EqualTo(new[] { 168, 168, 168, 192, 168, 168, 192, 168 }));
    }

    /// <summary>Whoever fights with his badge impresses him.</summary>
    [Test]
    public void ASponsorSeesWhoWearsHisBadge()
    {
        var sponsor = VipTable.Items.Keys.First();
        Assert.That(Wears(), Is.False, "he does not know him");
        _server.Change(account => account.Change<PlayerVip>().Set(sponsor, 1, 0, 0));
        // Wears does more than ask: when it succeeds the badge is on, and the matches below rely
        // on that.
        Assert.That(Wears(), Is.True);
        Assert.That(new[] { MatchType.CHALLENGER, MatchType.CLANBATTLE, MatchType.CLANWAR }.Select(kind =>
        {
            // The points add up from one match to the next, so each kind is measured as a
            // difference of its own.
            var before = _server.Account.Get<PlayerVip>().GetExp(sponsor);
            _server.Change(account => account.Did(Deed.PlayMatch, 1, (int)kind));
            return _server.Account.Get<PlayerVip>().GetExp(sponsor) - before;
        }), Is.EqualTo(new[] { 3, 3, 3 }));

        bool Wears() => (int)_server.Send(ZRServiceAddress.url_requestEquipVip, ("CHARACTER_ID", Boxer), ("VIPID", sponsor))["RESULT"] == 0;
    }

    /// <summary>All that he owns brings its gift each day.</summary>
    [Test]
    public void ARichHouseholdBringsSomethingEachDay()
    {
        _server.Change(account => SuperRichTable.Items.Values.Where(row => row.IsActive).ToList().ForEach(row => account.Change<Riches>().Add(row.Id, account.Now)));
        _server.Now += TimeSpan.FromDays(1);
        _server.Login();
        Use("Game/requestGameData");
        // Exactly these three letters must come, in any order: one for each kind of gift, however
        // many goods he owns.
        Assert.That(_server.Account.Get<LetterBox>().Letters.Where(letter => letter.MailContent == "Mail_House").Select(letter => $"{letter.RewardItemType}+{letter.RewardItemValue}"),
            Is.EquivalentTo(new[] { "C+30", "G+2000", "Y+15" }));
    }

    /// <summary>Servants who know the world have wishes that others never hear of.</summary>
    [Test]
    public void AGoodHouseholdHasBetterWishes()
    {
        _server.Change(account => SuperRichTable.Items.Values.Where(row => row.IsActive).ToList().ForEach(row => account.Change<Riches>().Add(row.Id, account.Now)));
        var best = 0;
        for (var day = 0; day < 7; day++)
        {
            Use(ZRServiceAddress.url_requestSuperRichMissionInfo);
            // A mission that the regular table does not know gives null, which Max passes over; if
            // all of them do, the day counts as 0. One mission with a rank above 0 within the
            // seven days is enough.
            best = Math.Max(best, _server.Account.Get<HeldMissions>().Missions.Max(held => SuperRichRegularMissionTable.Instance.Get(held.MissionID)?.SuperRichStaffRank) ?? 0);
            _server.Now += TimeSpan.FromDays(1);
            _server.Login();
        }
        Assert.That(best, Is.Positive);
    }

    /// <summary>What one has already comes as something else; a prize that was bought before gives its coins back.</summary>
    [TestCase(RewardTypes.REWARD_ITEM, 406, "I406+1", "I90043+3")]
    [TestCase(RewardTypes.REWARD_SUPERRICH, 20003, "", "B+400")]
    [TestCase(RewardTypes.REWARD_COACH, 3, "coach 3 +1", "")]
    [TestCase(RewardTypes.REWARD_GEAR_SELECT, 2, "ticket 2 +3", "ticket 2 +3", 3)]
    public void TheSamePrizeOnceMore(string type, int id, string first, string second, int count = 1)
    {
        // The left Win runs before the right one on the same account. Item 406 comes first as
        // itself and then as three of item 90043; the coach brings nothing the second time, while
        // the tickets add up, 3 and 3 again.
        Assert.That((Win(), Win()), Is.EqualTo((first, second)));

        string Win()
        {
            var before = Owned();
            _server.Change(account => account.Give(new RewardItem(type, id, count), account.Now));
            return Changes(before, Owned());
        }
    }

    /// <summary>Two of a kind would be one too few: they help like one.</summary>
    [Test]
    public void NoPieceOfGearHasAnOptionTwice() => Assert.That(GearItemTable.Items.Keys.Select(id => NewGear.Make(id))
        .Where(gear => gear.Options.Exists(option => option != null && gear.Options.Count(other => other?.EqualType(option) == true) > 1)).Select(gear => gear.id), Is.Empty);

    [Test]
    public void AChosenOptionIsAsGoodAsTheOneBefore()
    {
        // Choose does not ask to use points here, so he gets tickets enough for every rarity.
        Have(ConsumeItemTable.Instance.GetOptionSelect_TicketID, 1000);
        foreach (var old in Drawn.DistinctBy(option => option.Rarity))
        {
            // Same rarity but another type, so the exchange must change what the option does and
            // keep its grade.
            var wish = Drawn.Last(option => option.Rarity == old.Rarity && !option.EqualType(old));
            var gear = With(old);
            Assert.That((Choose(gear, old, wish), gear.Options[1]!.ID), Is.EqualTo((true, wish.ID)));
        }
    }

    /// <summary>Drawing brings points: some for another option, some for a better grade.</summary>
    [TestCase(true, 200)]
    [TestCase(false, 100)]
    public void ChoicesTakeTheirPoints(bool isOther, int price)
    {
        // The old option must be below the top grade and its type must also exist at the top, so
        // that there is a better one to ask for.
        var old = Drawn.First(option => !option.IsMaxRarity && Drawn.Exists(best => best.IsMaxRarity && best.EqualType(option)));
        var wish = Drawn.Last(option => isOther ? option.Rarity == old.Rarity && !option.EqualType(old) : option.EqualType(old));
        foreach (var (held, isEnough) in new[] { (price - 1, false), (price, true), (price + 5, true) })
        {
            // The other sort of points stands at 999, so a refusal can only come from the sort
            // under test. For a price of 200 the tries hold 199, 200 and 205.
            _server.Change(account => (account.Change<PlayerWealth>().option_change_point, account.Change<PlayerWealth>().optionValue_change_point) = isOther ? (held, 999) : (999, held));
            Assert.That(Choose(With(old), old, wish, isOther, usesPoints: true), Is.EqualTo(isEnough));
        }
        // Each try sets the points anew, so this is what the last one left: 205 less 200 makes 5,
        // and the 999 are untouched.
        var left = _server.Account.Get<PlayerWealth>();
        Assert.That((left.option_change_point, left.optionValue_change_point), Is.EqualTo(isOther ? (5, 999) : (999, 5)), "what he has beyond the price stays");
    }

    /// <summary>What legendary gloves may have in their first place.</summary>
    static List<GearOption> Drawn => GearOptionTable.Instance.GetOptions(GearItemTable.Instance.Get(30706)!.GetOptionGroupId(1))!.FindAll(option => option.GroupType == GearOptionGroupType.SUB);

    /// <summary>Gloves with that one alone.</summary>
    GearItem With(GearOption option)
    {
        var serial = Top(30706);
        _server.Change(account =>
        {
            // The other four places are emptied with 0, so that no option left from before can get
            // in the way of the wish.
            var gear = account.Change<Bag>().Gear.Find(gear => gear.sn == serial)!;
            (gear.Option1_ID, gear.Option2_ID, gear.Option3_ID, gear.Option4_ID, gear.Option5_ID) = (GearOption.MakeOptionId(option), 0, 0, 0, 0);
        });
        return _server.Account.Get<Bag>().Gear.Find(gear => gear.sn == serial)!;
    }

    /// <summary>
    /// With isOther the wish is an option of another type, without it the same type in a better
    /// grade. FIX_OPTION_ID names the option that gives way, and the type is sent by its name, not
    /// as a number.
    /// </summary>
    bool Choose(GearItem gear, GearOption old, GearOption wish, bool isOther = true, bool usesPoints = false) => (int)_server.Send("GameItem/RequestSelectGearOption",
        ("CHANGE_GEAR_SN", gear.sn), ("IS_OPTION_CHANGE", isOther), ("USE_POINT", usesPoints), ("FIX_OPTION_ID", old.ID),
        ("GEAR_OPTION_TYPE", $"{wish.Type}"), ("TYPE_PARAM", wish.Param))["RESULT"] == 0;

    /// <summary>Each boxer has his own, one of a kind.</summary>
    [TestCase(MotionType.VICTORY, 81001, 81002)]
    [TestCase(MotionType.PROVOKE, 82001, 82002)]
    [TestCase(MotionType.RAGE, 83001, 83002)]
    [TestCase(MotionType.GLOVE_COSTUME, 84001, 84002)]
    public void HowABoxerShowsHimself(MotionType type, int item, int other)
    {
        var partner = Partner();
        Assert.That(Show(Boxer, item), Is.False, "he has no such thing");
        Have(item, 1);
        Have(other, 1);
        // The calls run in this order: Boxer puts on the first thing, his partner is given it too,
        // Boxer changes to the second, and 0 takes off what the partner has. So a single row is
        // left for the check below.
        Assert.That((Show(Boxer, item), Show(partner, item), Show(Boxer, other), Show(partner, 0)), Is.EqualTo((true, true, true, true)));
        Assert.That(_server.Account.Get<Boxers>().Motions.Select(slot => (slot.Character_id, (MotionType)slot.motiontype, slot.itemId)), Is.EqualTo(new[] { (Boxer, type, other) }));

        bool Show(int boxer, int thing) => (int)_server.Send(ZRServiceAddress.url_requestMotionEquip, ("ITEM_ID", thing), ("MOTION_TYPE", (int)type), ("CHARACTER_ID", boxer))["RESULT"] == 0;
    }

    /// <summary>Those whom the league finds for beginners, and those whom everybody knows.</summary>
    [Test]
    public void OpponentsWearOneThingInEachPlace()
    {
        long[] all = [.. MatchBotTable.Items.Keys, .. Enumerable.Range(1, 20).Select(People.Regular)];
        // Each costume is turned into its type, so two hats on one opponent show as a repeated
        // value.
        var dressed = all.Select(number => _server.Account.Home.FindGuest(number)!.Costumes!.ConvertAll(worn => CostumeItemTable.Instance.Get(worn.id)!.costumeType)).ToArray();
        Assert.That(dressed, Has.All.Unique);
        Assert.That(dressed, Has.All.SupersetOf(new[] { CostumeType.FACE, CostumeType.TOP, CostumeType.BOTTOMS, CostumeType.SHOES }));
    }

    [Test]
    public void TheFirstBoxerLooksAsHeWasChosen()
    {
        var looks = CharacterCustomizeTable.Instance;
        var (face, skin, hair) = (looks.GetItem(CostumeType.FACE)![1].itemId, looks.GetColors(CostumeType.FACE)[^1].index, looks.GetColors(CostumeType.HAIR)[^1].index);
        var carla = new Guest(_server);
        carla.Login();
        // The wrong choices have to come before the right one. Once he is made every further call
        // is refused, and these would then prove nothing about face, skin or hair.
        Assert.That((Make(7, skin, hair), Make(face, 999, hair), Make(face, skin, 999)), Is.EqualTo((false, false, false)), "there is no such face, skin or hair");
        Assert.That((Make(face, skin, hair), Make(face, skin, hair)), Is.EqualTo((true, false)), "he is made once");

        var account = _server.Account.Home.Find(carla.Member)!;
        // ToDictionary throws if two slots have the same type, so this also checks that he wears
        // one thing in each place.
        var worn = account.Get<Boxers>().Costumes.ToDictionary(slot => (CostumeType)slot.costumetype, slot => account.Get<Bag>().Items.Find(item => item.sn == slot.itemSn)!);
        Assert.That((worn[CostumeType.FACE].id, worn[CostumeType.FACE].ColorIdx, worn[CostumeType.HAIR].ColorIdx, worn[CostumeType.TOP].ColorIdx), Is.EqualTo((face, skin, hair, 0)));

        bool Make(int face, int skin, int hair) => (int)carla.Send("Character/RequestCreateCharacter", ("NAME", "Carla"), ("COUNTRY", "DE"), ("HAIR_COLOR", hair),
            ("FACE", new InventoryItem { id = face, ColorIdx = skin }))["RESULT"] == 0;
    }

    /// <summary>Only while they are on sale, and to nobody who has one as good.</summary>
    [Test]
    public void MachinesOfTheStore()
    {
        const int Machine = 54011;
        Use("Gym/RequestGymInfo");
        // Takes the sale after the one that belongs to the present moment, so that the test knows
        // both of its ends.
        var sale = Calendar.Of(SeasonKind.HealthClubSale, Calendar.At(SeasonKind.HealthClubSale, _server.Now.UtcDateTime).Number + 1);
        var orders = new[] { sale.Start.AddSeconds(-1), sale.Start, sale.End.AddSeconds(-1), sale.End }.Select(moment =>
        {
            (_server.Now, _) = (new(moment, TimeSpan.Zero), _server.Login());
            return Order(Machine);
        }).ToArray();
        // The first second belongs to the sale, and the moment of its end no longer does.
        Assert.That(orders, Is.EqualTo(new[] { false, true, true, false }));

        (_server.Now, _) = (new(sale.End.AddSeconds(-1), TimeSpan.Zero), _server.Login());
        // The clock is back at the last second of the sale, when an order was accepted above, so
        // the refusal that follows comes from the machine he now owns and not from the date.
        Pay(Machine);
        Assert.That(Order(Machine), Is.False);
    }
}
