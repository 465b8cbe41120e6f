using Engine;

namespace Drive;

/// <summary>Midnight passes while the program runs: all that turned is there, and the player did nothing for it.</summary>
public sealed class NewDayTests
{
    [Test]
    public void AProgramThatRunsOnHasTheNewDay()
    {
        using var game = new DrivenGame();
        game.EnterOpenLobby();
        game.Driver.CloseGreetings();
        SkipTo(game.Driver, DayOfWeek.Tuesday);
        Assert.That(Gifts(), Is.EqualTo(1), "the gift of the second day");

        // On Wednesdays a sale begins, and the shelf of the day is another one each day.
        game.Driver.CloseGreetings();
        GameManager.Goto(GameSceneType.InAppMode);
        game.Driver.WaitFor("UIShopPanel");
        game.Driver.WaitUntil(() => ShopService.Rotation != null, () => "the shop does not open");
        var yesterday = ShopService.Rotation!.lastUpdateDate;
        Assert.That(Sale(), Is.Null);
        SkipTo(game.Driver, DayOfWeek.Wednesday);
        game.Driver.WaitUntil(() => ShopService.Rotation!.lastUpdateDate.Date == CommonUtil.UTCNow.Date, () => "the shelf is that of yesterday");
        Assert.That((yesterday < ShopService.Rotation!.lastUpdateDate, Sale()?.end_date > CommonUtil.UTCNow), Is.EqualTo((true, true)));
    }

    static int Gifts() => EventManager.instance.leventData.OfType<GameEventAttend>().Sum(one => EventManager.instance.GetEventAttendReward(one.event_uid)?.days.Count ?? 0);

    static Sale_Event_Info? Sale() => EventManager.instance.listSaleEvent
        .Find(sale => CommonUtil.IsInTime(sale.start_date, sale.end_date) && !sale.event_type.StartsWith("Gym", StringComparison.Ordinal));

    /// <summary>To the first minute of the next such day, as soon as the game knows it.</summary>
    static void SkipTo(Driver driver, DayOfWeek day)
    {
        var next = CommonUtil.UTCNow.Date.AddDays(1);
        while (next.DayOfWeek != day)
            next = next.AddDays(1);
        Clock.SkipTime(next.AddMinutes(1) - CommonUtil.UTCNow);
        driver.WaitUntil(() => !GameManager.IsDayTurning && EventManager.instance.LongtermEventInfo?.update_date.Date == next, () => "the game does not know the day");
    }
}
