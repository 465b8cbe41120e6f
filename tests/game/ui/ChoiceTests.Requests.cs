using Game.Features.Boxers;
using Game.Features.Boxers.Roster;
using Game.Features.Clans;
using Game.Features.Clans.Battle;
using Game.Features.Gear.Manage;
using Game.Features.Gear.Pieces;
using Game.Features.Gear.Rental;
using Game.Features.Gear.Work;
using Game.Features.Gym.Sparring;
using Game.Features.Houses;
using Game.Features.Matches.Knockout;
using Game.Features.Matches.Rival;
using Game.Features.Passes.Season;
using Game.Features.Training.Coach;

namespace Game.Tests.UI;

public sealed partial class ChoiceTests
{
    [Test]
    public void GlovesAreBorrowedFromTheFriendWhoWasChosen()
    {
        _server.onRequest = (_, _) => """{"RESULT":0,"RENTABLE_GLOVE_LIST":[{"memberIdx":11,"userName":"Ben"},{"memberIdx":12,"userName":"Cleo"}]}""";
        UIPopupUtil.ShowPopup(UIRentGlovePopup.NAME, new());
        Answer();
        _screens.Settle();

        _screens.popups.CurPopup!.sceneObject.AllBelow<UIRentableGearItem>().Single(row => row.cachedRentalGloveData?.userName == "Cleo").OnClick();
        _screens.Click("borrow");
        Answer();

        Assert.That((int)Sent(ZRServiceAddress.url_requestGloveRental)["LENDER_IDX"], Is.EqualTo(12));
    }

    [TestCase(1)]
    [TestCase(2)]
    public void ABetWithAServantIsTheOneThatWasPressed(int place)
    {
        const int Servant = 7, Offer = 5;
        SuperRichTable.Instance.Fill(new() { items = [new() { Id = Servant, Category = eSuperRichType.STAFF }] });
        SuperRichMissionTable.Instance.Fill(new()
        {
            items = [new() { Id = Offer, Condition_SuperRichID = Servant }], mitems = [new() { Id = 52, ParentID = Offer, Order = 2 }, new() { Id = 51, ParentID = Offer, Order = 1 }],
        });
        SuperrichMissionManager.ReadAnswer(new JsonData { ["SUPER_STAFF_MISSION_ID"] = Offer });
        UISuperRichMissionPopup.Show(() => { });
        var popup = (UISuperRichMissionPopup)_screens.popups.CurPopup!;

        (place == 1 ? popup.OnSelectMission1 : (Action)popup.OnSelectMission2)();
        Answer();

        Assert.That((int)_server.last.Body["STAFF_MISSION_ID"], Is.EqualTo(50 + place));
    }

    [Test]
    public void OneSparsForHisAttacksAndOneForHisDefence()
    {
        AccountDataManager.UserData!.InitPresetCharacterInfoList([new() { Character_id = 3, Main = true }, new() { Character_id = 4 }, new() { Character_id = 5 }]);
        (SPRBuffManager.AttackBuffCharacterID, SPRBuffManager.DefenceBuffCharacterID) = (4, 5);
        _screens.panels.Show("HealthClubSparringPanel");

        ((SPRBuffReadyPanel)_screens.panels.current!).OnClickFree();
        Answer();

        var sparring = Sent(ZRServiceAddress.gym.url_requestAcquireSparingSkill);
        Assert.That(((int)sparring["A_CH_ID"], (int)sparring["D_CH_ID"]), Is.EqualTo((4, 5)));
    }

    [TestCase(1)]
    [TestCase(3)]
    public void ABoxerGetsThePlaceInTheClanBattleThatWasPressed(int place)
    {
        EnterClan();
        new SceneObject("Battle", _screens.root) { active = false }.Add<UIClanBattleMainPanel>().OnClickClanBattleSetMyPresetCharacter(place);
        _screens.popups.CurPopup!.intentData.Get(UICharacterSelectPopup.ON_CHARACTER_CHANGED)!(5);
        Answer();

        var team = Sent(ZRServiceAddress.url_requestClanSetPreset);
        Assert.That(Enumerable.Range(1, 3).Where(at => team.ContainsKey($"CHARACTER_ID_{at}PRESET")), Is.EqualTo(new[] { place }));
    }

    [Test]
    public void HeComesToTheClanBattleWithTheVehicleThatWasChosen()
    {
        ClanVehicleTable.Instance.Fill(new() { ClanVehicles = [new() { ID = 1 }, new() { ID = 2 }] });
        EnterClan();
        UIPopupUtil.ShowPopup(UIClanBattleSelectVehiclePopup.PREFAB_NAME, new());
        _screens.Settle();

        _screens.popups.CurPopup!.sceneObject.AllBelow<UIClanBattleSelectVehicleListItem>().Single(row => row.sceneObject.name == "2").OnClickVehicleListItem();
        ((UIClanBattleSelectVehiclePopup)_screens.popups.CurPopup!).OnClickSelect();
        Answer();

        Assert.That((int)Sent(ZRServiceAddress.url_requestClanSetPreset)["VEHICLEID"], Is.EqualTo(2));
    }

    /// <summary>The screen chooses some pieces by itself when it opens.</summary>
    [Test]
    public void WhoeverWasAwayUsesUpWhatHeHadChosen()
    {
        foreach (var setting in new[] { ConstantsType.GearDefaultMaxLV, ConstantsType.GearUpgradeAddMaxLV, ConstantsType.GloveUpgradeMaxExp, ConstantsType.SameTypeExpBonus,
            ConstantsType.UniqueUpgradeIDExpBonus, ConstantsType.NormalGearCareCheckGrade })
            ConstantTable.Items[setting] = 10;
        GearUpgradeTable.Items[GearUpgradeTable.GetKey(1, 1, 1, 1)] = new() { UpgradeExp = 1 };
        GearItemTable.Items[21] = new() { itemID = 21, gearItemType = GearItemType.GLOVE, rarity = 1 };
        GameItemTable.Instance.Build(new());
        QuorinsInventory.Instance.Init(new() { { QuorinsInventory.GEAR_LIST, Enumerable.Range(1, 4).Select(sn => new GearItem { sn = sn, id = 21, level = 1 }).ToList() } });
        var panel = (UIGearUpgradePanel)_screens.panels.LoadPanel("GearUpgradePanel")!;
        panel.HandleContext(new() { { UIGearDetailView.TARGET_GEAR, GameItemManager.GetGearItemFromSn(1)! } });
        _screens.panels.Show(panel);
        panel.DestoryLevelUpMaterial();
        Choose(2);
        Choose(4);

        panel.Restore(panel.Backup());
        panel.OnTryLevelUpClick();
        Answer();

        Assert.That(Sent(ZRServiceAddress.url_requestGearLevelup)["MATERIAL_ITEM_SN"]!.ToJson(), Is.EqualTo("[2,4]"));

        void Choose(long sn) => panel.sceneObject.AllBelow<UIGearListItem>().Single(tile => tile.currentGearItem?.sn == sn).OnItemClick();
    }

    /// <summary>It has no battle yet, so that everybody can still change his team.</summary>
    [Test]
    public void TheSponsorsAreThoseOfTheClanThatHeLooksAt()
    {
        EnterClan();
        ClanManager.instance.RequestClanSponsorInfo(9, null);
        Answer();
        Assert.That((long)Sent(ZRServiceAddress.url_requestClanSponsorInfo)["CLAN_IDX"], Is.EqualTo(9));
    }

    void EnterClan()
    {
        AccountDataManager.UserData!.ClanIDX = 7;
        _server.onRequest = (_, _) => """{"RESULT":0,"CLAN_INFO":{"ClanIdx":7},"CLAN_MEMBER_LIST":[]}""";
        ClanManager.instance.GetMyClanInfo(7, null, isJustCheck: false);
        Answer();
        ClanManager.instance.clanInfo!.ClanMatchState = ClanMatchState.NORMAL;
        _server.GrantAll();
    }
}
