using Engine;

namespace Drive;

public sealed class GymTests
{
    [Test]
    public void AMachineIsWholeAgainBeforeThePlayersEyes()
    {
        using var game = new DrivenGame();
        game.EnterLobby();
        game.Driver.CloseGreetings();
        var machine = HealthClubManager.instance.listSportingGoods[0];
        (machine.goods_level, machine.durability) = (1, 0);
        machine.repair_time = CommonUtil.UTCNow.AddMinutes(1) - (machine.EndOfRepair - machine.repair_time);

        UIPopupUtil.ShowPopup("HealthClubDetailPopup", new() { { UIHealthClubDetailPopup.SPORTING_GOODS, machine } });
        game.Driver.WaitFor("objRepairBtn");
        Clock.SkipTime(TimeSpan.FromMinutes(1));
        game.Driver.WaitUntilGone("objRepairBtn");
        Assert.That(game.Driver.Sees("labelRepairTime"), Is.False);
    }
}
