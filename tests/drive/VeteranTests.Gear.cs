using Engine;

namespace Drive;

public sealed partial class VeteranTests      // VeteranTests.Gear.cs: all that one does with gear
{
    const int FoundrySet = 1, NightShiftOmega = 37002, FoundryTemper = 101;

    [Test]
    public void GearGrowsAndStaysAsItWasLeft()
    {
        List<string> known;
        using (var game = new DrivenGame(home: _home))
        {
            foreach (var line in DrivenGame.LinesOf("gear.drive"))
                DriveScript.Follow(game.Driver, line);
            known = Known.Read(Known.Belongings);
        }

        using (var game = new DrivenGame(home: _home))
        {
            game.EnterLobby();
            var told = Known.Read(Known.Belongings);
            Assert.That((known.Except(told), told.Except(known)), Is.EqualTo((Array.Empty<string>(), Array.Empty<string>())), "what he knew, and what he hears now");
            var worn = AccountDataManager.UserData!.MainCharacterData!.GetEquippedAllGearItemList();
            Assert.Multiple(() =>
            {
                Assert.That(GearSetTable.Instance.GetGearSet(worn, AccountDataManager.UserData.MainCharacterID)?.SetId, Is.EqualTo(FoundrySet));
                Assert.That(QuorinsInventory.Find(NightShiftOmega), Is.Not.Null, "the omega gloves");
                Assert.That(GearPotentialPowerManager.instance.IsOpen(FoundryTemper), "the potential");
            });

            // What he has marked to be kept is named before anybody hears a price for it, and Enter keeps it.
            worn[0].NotMaterial = true;
            UIGearSellPanel.Sell([worn[0]], _ => Assert.Fail("it is sold"));
            game.Driver.Rest();
            game.Driver.Wait(1);
            Assert.That(UIPopupManager.instance.CurPopup, Is.TypeOf<UICommonPopup>());
            game.Driver.Type(Key.Return);
            // With four full boxes the lobby asks how he likes the game, whenever nothing else is open.
            game.Driver.WaitUntil(() => !UIPopupManager.instance.hasPopup || UIPopupManager.instance.CurPopup is UIReviewPopup, () => "the question stays, or a price follows");
        }
    }
}
