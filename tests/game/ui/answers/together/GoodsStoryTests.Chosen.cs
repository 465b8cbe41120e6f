/*
 * Drives the gear and item screens as a player would and checks that a press touches the chosen
 * piece and leaves the rest alone. A test fills Anna's account through Change and Have, shapes the
 * pieces with HaveOptions or Wear, opens a screen, presses buttons by name, and then compares the
 * bag, the worn slots or the popup on top. Have must come before HaveOptions and Wear, because
 * both work on gear that is already in the bag. Where an id isn't enough to tell pieces apart, sn
 * does.
 */
using Game.Features.Gear;
using Game.Features.Gear.Care;
using Game.Features.Gear.Gloves;
using Game.Features.Gear.Manage;
using Game.Features.Gear.Results;
using Server;

namespace Game.Tests.UI.Answers.Together;

public sealed partial class GoodsStoryTests        // GoodsStoryTests.Chosen.cs: each press is about what she has chosen, and about nothing else
{
    /// <summary>Whoever presses on once that is gone loses nothing more.</summary>
    [TestCase("OmegaMaterialMillMode", 61013, new[] { "Apart", "Material61013" }, new[] { "decompositionBtn" })]
    [TestCase("Inventory", 90003, new[] { "Used", "Item90003" }, new[] { "useBtn" })]
    [TestCase("GearSellMode", 30802, new[] { "98_99_30802" }, new[] { "btnSell", "buttonOk", "yes" })]
    [TestCase("GearSellMode", 30803, new[] { "Apart", "97_99_30803" }, new[] { "btnDismantle", "yes", "ok" })]
    public void OnlyThatIsUsedUp(string place, int chosen, string[] choices, string[] presses)
    {
        Change(Anna, account =>
        {
            // The chosen things lie among neighbours, such as 61013 between 61012 and 61014, so a
            // press that slips to the next one has something to take and shows up in the result.
            foreach (var thing in new[] { 61012, 61013, 61014, 90003, 90004, 90010, 90011 })
                account.Give(new(RewardTypes.REWARD_ITEM, thing, 1), account.Now);
            account.Change<ProfileData>().Stamina = 1;
        });
        Have((30702, 1), (30802, 1), (30703, 1), (30803, 1));
        HaveOptions((gear, _) => gear.Rarity == (int)Rarity.Superior);
        Goto(place);
        Press(choices);
        List<int> gone = [];
        // The same presses run three times, though only the first round may cost anything. If the
        // second round took 61014 after 61013, the list would hold two ids and the comparison at
        // the end would fail.
        for (var times = 0; times < 3; times++)
        {
            var before = Things();
            Press(presses);
            // An id that has left the bag altogether counts as 0 here, so going from 1 to nothing
            // is a loss like any other. Gains are ignored, since a sale or a dismantling may well
            // bring something in.
            gone.AddRange(before.Where(thing => Things().GetValueOrDefault(thing.Key) < thing.Value).Select(thing => thing.Key));
        }
        Assert.That(gone, Is.EqualTo(new[] { chosen }));

        Dictionary<int, int> Things()
        {
            Dictionary<int, int> things = [];
            // Items and gear are counted together by id. Two pieces of gear with the same id
            // become one entry of 2; without the grouping, ToDictionary would throw on the second.
            Change(Anna, account => things = account.Get<Bag>().Items.Select(item => (item.id, (int)item.ItemValue))
                .Concat(account.Get<Bag>().Gear.Select(gear => (gear.id, 1)))
                .GroupBy(thing => thing.Item1).ToDictionary(same => same.Key, same => same.Sum(thing => thing.Item2)));
            return things;
        }
    }

    /// <summary>Of all that a draw could change, some can't get any better, and the rest not worse. None is locked.</summary>
    void HaveOptions(Func<GearItem, int, bool> isBest)
    {
        Change(Anna, account =>
        {
            foreach (var gear in account.Change<Bag>().Gear.Where(gear => gear.id > 30000))
            {
                // Slot 0 is left as it is, and so are empty slots and those whose option isn't of
                // the SUB group.
                foreach (var slot in Enumerable.Range(1, GearItem.OptionCountMax - 1).Where(slot => gear.Options[slot]?.GroupType == GearOptionGroupType.SUB))
                    gear.SetOptionId(slot, GearOption.MakeOptionId(GearOptionTable.Instance.GetOptions(gear.GearItemData!.GetOptionGroupId(slot))!
                        .Where(option => isBest(gear, slot) ? option.IsMaxRarity : option.Rarity == 1).ElementAt(slot)));
                // Each piece gets an array of its own, so a lock set later on one can't show up on
                // another.
                gear.SetLocks(new int[GearItem.OptionCountMax]);
            }
        });
        // The account was changed directly, so this has to follow before anything is looked at or
        // pressed; Wear ends the same way.
        ComeAnew();
    }

    /// <summary>Whoever draws anew is asked first where that could take an option that can't get any better, or change it, and only there.</summary>
    [Test]
    public void BestOptionsGoOnlyAfterAQuestion([Values] bool isKept)
    {
        Have((30706, 35));
        Change(Anna, account => account.Give(new(RewardTypes.REWARD_ITEM, 90030, 1000), account.Now));
        // Each entry is a way to a draw, the kind of draw, and the presses that ask for it. The
        // doors are only run inside the loop, after HaveOptions, so Piece(30706) finds the piece
        // with the options of that round.
        foreach (var (door, draw, presses) in new (Action, GearCheckType, string[])[]
        {
            (Work, GearCheckType.OptionChange, ["Line3", "btnOptionChange"]), (Work, GearCheckType.OptionValueChange, ["ValueTab", "Line3", "btnOptionChange"]),
            (() => UIGloveOptionChangePopup.Show(Piece(30706)), GearCheckType.OptionChange, ["Lock1", "change"]),
            (() => ComeFromADraw(isValue: false), GearCheckType.OptionChange, ["oneMoreSoftButton"]),
            (() => ComeFromADraw(isValue: true), GearCheckType.OptionValueChange, ["oneMoreHardButton"]),
        })
        {
            GoHome();
            // In all five ways slot 1 is the one the draw leaves alone, and slot 2 is open to it.
            // With isKept the best option sits in slot 1 and no question may come; otherwise it
            // sits in slot 2 and is at stake.
            HaveOptions((_, slot) => slot == (isKept ? 1 : 2));
            Do("comes", door);
            Press(presses);
            // Null stands for no question: if another popup or screen is on top, the text below is
            // null as well, and the two match. Otherwise the key follows the kind of draw, as in
            // Popup_PremiumCheck_OptionValueChange.
            var question = isKept ? null : StringTable.Instance.GetItem($"Popup_PremiumCheck_{draw}");
            Assert.That(Top.Get<UIPremiumGearCheckPopup>()?.content.text, Is.EqualTo(question), $"{string.Join(", ", presses)} leads to {Top.name}");
        }

        void Work() => WorkOn(30706, "GearOptionChangeMode");

        // Opens the result of a draw without drawing, handing over the id of the option in slot 1.
        // That slot must be filled, or this throws.
        void ComeFromADraw(bool isValue) =>
            UIGearOptionChangeResultPopup.ShowDraw(Piece(30706), isValue, 0, [Piece(30706).Options[1]!.ID], () => default, () => true);
    }

    /// <summary>Whoever doesn't want to be asked about draws any more is still asked before good gear goes.</summary>
    [Test]
    public void NoMoreQuestionsAboutDraws()
    {
        Have((30706, 35));
        Change(Anna, account => account.Give(new(RewardTypes.REWARD_ITEM, 90030, 1000), account.Now));
        HaveOptions((_, _) => true);
        WorkOn(30706, "GearOptionChangeMode");
        Press("btnOptionChange", "toggle", "yes");
        // The draw just confirmed may have replaced the best options. They are put back, since
        // without them the missing question would prove nothing.
        HaveOptions((_, _) => true);
        WorkOn(30706, "GearOptionChangeMode");
        Press("btnOptionChange");
        Assert.That(Top.name, Is.Not.EqualTo(UIPremiumGearCheckPopup.POPUP_NAME));
        // The toggle was ticked in the question about a draw, so the same popup must still appear
        // when this piece is to be sold.
        Goto("GearSellMode");
        Press("94_65_30706", "btnSell", "buttonOk");
        Assert.That(Top.name, Is.EqualTo(UIPremiumGearCheckPopup.POPUP_NAME));
        GoHome();
    }

    /// <summary>Whichever of them has the best options hands them on, if she just presses on.</summary>
    [TestCase(30706)]
    [TestCase(30806)]
    [TestCase(30906)]
    public void TheBestOptionsAreHandedOn(int heir)
    {
        HaveMaterials();
        Have((30706, 35), (30806, 35), (30906, 35));
        HaveOptions((gear, _) => gear.id == heir);
        // Noted before the fusion, while the heir is still there to be read. OfType skips the
        // empty slots.
        var best = Piece(heir).Options.OfType<GearOption>().Where(option => option.IsMaxRarity).ToList();
        Goto("OmegaOverFusionMode");
        Press("priceBtn", "_btnYes");
        // An empty list would be a subset of anything, so it is ruled out first. Single throws
        // unless exactly one piece of that rarity has come out.
        Assert.That(best, Is.Not.Empty.And.SubsetOf(QuorinsInventory.GetOwnedGears(gear => gear.Rarity == (int)Rarity.OmegaFusion).Single().Options));
    }

    /// <summary>The piece with which she came goes in, not another one like it.</summary>
    [Test]
    public void ThatIsFused([Values(0, 1)] int place)
    {
        HaveMaterials();
        Have((30706, 35), (30706, 35), (30806, 35), (30906, 35));
        // Both copies share an id and differ in sn. They are put into an array now, because a
        // query run after the fusion would no longer find the one that went in.
        var pieces = QuorinsInventory.GetOwnedGears(gear => gear.id == 30706).ToArray();
        Do("fuses it", () => GameManager.Goto("OmegaOverFusionMode", new() { { UIGearDetailView.TARGET_GEAR, pieces[place] } }));
        Press("priceBtn", "_btnYes");
        // The copy left over must be the other one: with place 0, pieces[0] is fused and pieces[1]
        // stays.
        Assert.That(Piece(30706).sn, Is.EqualTo(pieces[1 - place].sn));
    }

    /// <summary>Among several pieces, too, what she wanted to keep is asked for by its name.</summary>
    [Test]
    public void WhatSheKeepsAmongOthers([Values(30702, 30802)] int kept)
    {
        Have((30702, 1), (30802, 1), (30902, 1));
        Look(kept);
        Press("manage/notMaterial");
        GameSceneTable.Instance.scenes.First(scene => scene.name == "ShowGloveShop").gameMode = "ShowGloveShop";
        Goto("ShowGloveShop");
        // Both pieces that can be the kept one are picked together, so the question has to find
        // the right one among them.
        Press("sell", "scrollview/98_99_30702", "scrollview/98_99_30802", "sellModeSellBtn");
        Assert.That(Top.AllBelow<TextWidget>().Select(text => text.text), Has.Some.Contains(StringTable.Instance.GetItem(Piece(kept).GearItemData!.nameID)));
        GoHome();
    }

    /// <summary>From the first place on.</summary>
    void Wear(int boxer, params int[] gloves)
    {
        Change(Anna, account =>
        {
            var slots = account.Change<Boxers>().GearSlots;
            // Only this boxer's slots are cleared, so dressing a second one leaves the first as he
            // was.
            slots.RemoveAll(slot => slot.Character_id == boxer);
            foreach (var (place, id) in gloves.Index())
            {
                var glove = account.Get<Bag>().Gear.Find(gear => gear.id == id)!;
                // Gloves fill the slots in the order given, and the first goes into the main slot.
                // For Wear(1001, 30703, 30803, 30903), 30803 lands one after GLOVE_SLOT1 and isn't
                // main. A glove missing from the bag throws here.
                slots.Add(new() { Character_id = boxer, SlotIdx = (byte)(GearSlotType.GLOVE_SLOT1 + place), MainSlot = place == 0, GloveSn = glove.sn });
            }
        });
        ComeAnew();
    }

    /// <summary>
    /// Lists gloves and chips alike as lines such as "1001: 30803", so that two states can be
    /// compared as plain text. A slot whose sn matches no gear in the bag yields no line.
    /// </summary>
    List<string> AllWorn()
    {
        List<string> worn = [];
        Change(Anna, account => worn =
        [
            .. from slot in account.Get<Boxers>().GearSlots
               join gear in account.Get<Bag>().Gear on slot.GloveSn equals gear.sn
               select $"{slot.Character_id}: {gear.id}",
            .. account.Get<BioGears>().Owned.Where(chip => chip.equip_character_id > 0).Select(chip => $"{chip.equip_character_id}: {chip.item_id}"),
        ]);
        return worn;
    }

    /// <summary>Whoever wears what she looks at, that comes off, and nothing else.</summary>
    [Test]
    public void ThatComesOff()
    {
        Change(Anna, account =>
        {
            account.AddBoxer(Second, account.Now);
            foreach (var (chip, boxer) in new[] { (8001, 1001), (8002, Second) })
            {
                account.Change<BioGears>().Add(chip, 20, 0);
                account.Change<BioGears>().Owned.Find(own => own.item_id == chip)!.equip_character_id = boxer;
            }
        });
        Have((30703, 20), (30803, 20), (30903, 20), (31303, 20), (31403, 20), (31503, 20));
        Wear(1001, 30703, 30803, 30903);
        Wear(Second, 31303, 31403, 31503);
        GameSceneTable.Instance.scenes.First(scene => scene.name == "ShowGloveShop").gameMode = "ShowGloveShop";
        // The wearers alternate, so taking things off one fixed boxer would fail. Nothing is put
        // back between rounds; each starts from what the last one left.
        foreach (var (wearer, piece, look) in new (int, int, Action)[]
        {
            (Second, 31403, () => Look(31403)), (1001, 30803, () => Look(30803)), (Second, 31503, LookAtGlovesAlone),
            (Second, 8002, () => LookAtChip(8002)), (1001, 8001, () => LookAtChip(8001)),
        })
        {
            look();
            var before = AllWorn();
            Press("unEquipButton", "unequipButton");
            // Compared both ways: the one line that vanished must be this piece on this wearer,
            // and no new line may appear, as it would if the piece moved to someone else.
            Assert.That((before.Except(AllWorn()), AllWorn().Except(before)), Is.EqualTo((new[] { $"{wearer}: {piece}" }, Array.Empty<string>())));
        }

        void LookAtGlovesAlone()
        {
            Goto("ShowGloveShop");
            Press("scrollview/97_80_31503");
        }
    }

    /// <summary>
    /// Hands over the table's entry for the chip, not the owned record that says who wears it.
    /// </summary>
    void LookAtChip(int chip) => Do($"looks at {chip}",
        () => GameManager.Goto("GearManagementMode", new() { { BioGearManager.BIOGEAR_DATA_STRING, BioGearTable.Instance.GetBioGear(chip)! } }));

    /// <summary>Three pairs are as heavy as he may carry. Each of them can give way to another one like it, wherever she changes them.</summary>
    [Test]
    public void NoPairIsTooHeavyForItsPlace([Values("GearManagementMode", "ShowGloveShop", "a box", "a match")] string place)
    {
        Have((30706, 35), (30806, 35), (30906, 35), (31306, 35), (31406, 35), (32106, 35));
        Wear(1001, 30706, 30806, 30906);
        GameSceneTable.Instance.scenes.First(scene => scene.name == "ShowGloveShop").gameMode = "ShowGloveShop";
        // The rounds build on each other: by the third, 31306 and 31406 should already have
        // replaced the first two pairs.
        foreach (var (slot, id) in new[] { (GearSlotType.GLOVE_SLOT1, 31306), (GearSlotType.GLOVE_SLOT2, 31406), (GearSlotType.GLOVE_SLOT3, 32106) })
        {
            // "a box" and "a match" aren't modes but popups, opened below from ProfileMode. The
            // real modes begin with a capital letter and so don't match 'a'.
            Goto(place.StartsWith('a') ? "ProfileMode" : place);
            if (place == "a match")
                Do("prepares it", () => UIGloveChangePopup.Show(1001, slot));
            else if (place == "a box")
                Do("opens it", () => UIPopupUtil.ShowBoxOpenPopup(0, [new(RewardTypes.REWARD_ITEM, id, 1) { InventorySN = Piece(id).sn }]));
            Press(place == "a box" ? ["take", "take", "wear"] : [$"94_65_{id}", "equipButton"]);
            Assert.That(AllWorn(), Does.Contain($"1001: {id}"));
        }
    }

    /// <summary>What another boxer wears becomes better on him, while she looks at her leader.</summary>
    [TestCase("GearGradeUpMode", 30703, 20, "buttonUpgrade", "yes")]
    [TestCase("GearOverPowerMode", 21106, 35, "priceButton", "yes")]
    [TestCase("GearOptionChangeMode", 30706, 35, "btnOptionChange", "yes", "close")]
    [TestCase("GearExchangeMode", 30703, 1, "97_99_31303", "exchangePrice", "_btnYes", "yes", "close")]
    public void ItGrowsOnWhoeverWearsIt(string place, int id, int level, params string[] presses)
    {
        Change(Anna, account =>
        {
            account.AddBoxer(Second, account.Now);
            account.Give(new(RewardTypes.REWARD_ITEM, 90030, 100), account.Now);
        });
        HaveMaterials();
        Have((30803, 20), (id, level), (31303, 1), (30701, 1), (31301, 1));
        Wear(1001, 30803);
        Wear(Second, id);
        // Taken as text, so the earlier state stays readable even if the piece itself is changed
        // in place.
        var (hers, his) = (WornBy(1001), WornBy(Second));
        WorkOn(id, place);
        Press(presses);
        Assert.That(WornBy(1001), Is.EqualTo(hers));
        Assert.That(WornBy(Second), Is.Not.EqualTo(his));
        GoHome();

        string WornBy(int boxer)
        {
            GearItem worn = null!;
            Change(Anna, account =>
            {
                var slot = account.Get<Boxers>().GearSlots.Find(slot => slot.Character_id == boxer)!;
                worn = account.Get<Bag>().Gear.Find(gear => gear.sn == slot.GloveSn)!;
            });
            // Holds id, level, Exp and option ids together, so an upgrade, a new draw or an
            // exchange for another piece each alter the text. An empty option slot leaves a gap
            // between the commas.
            return $"{worn.id} at level {worn.level} and {worn.Exp}, with {string.Join(", ", worn.Options.Select(option => option?.ID))}";
        }
    }
}
