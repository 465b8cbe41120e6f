namespace Server.Tests;

public sealed class AccountTests
{
    static readonly DateTime Noon = new(2026, 6, 1, 12, 0, 0);

    [TestCase(4, 10)]           // nothing yet
    [TestCase(5, 11)]
    [TestCase(14, 12)]
    [TestCase(1000, 20)]        // never more than the level allows
    public void StaminaComesBackOneByOne(int minutes, int expected)
    {
        var account = Rested();
        account.Pay(RewardTypes.REWARD_AP, 10);

        account.Charge(Noon.AddMinutes(minutes));

        Assert.That(account.Get<ProfileData>().Stamina, Is.EqualTo(expected));
    }

    [Test]
    public void BoughtStaminaStaysAboveTheMost()
    {
        var account = Rested();
        account.Give(RewardTypes.REWARD_AP, 50);

        account.Charge(Noon.AddDays(1));

        Assert.That(account.Get<ProfileData>().Stamina, Is.EqualTo(70));
    }

    [Test]
    public void ACarThatIsWonTwicePaysItsPrice()
    {
        var account = Rested();
        var keys = new RewardItem(RewardTypes.REWARD_SUPERRICH, TestTables.Car, 1);

        account.Give(keys, Noon);
        var second = account.Give(keys, Noon);

        Assert.That(account.Get<Riches>().CountOf(eSuperRichType.VEHICLE), Is.EqualTo(1));
        Assert.That((second[0].TYPE, account.Get<PlayerWealth>().SCoin), Is.EqualTo((RewardTypes.REWARD_SCOIN, TestTables.CarPrice)));
    }

    [TestCase(30, 20, 50)]      // free diamonds go first
    [TestCase(60, 0, 40)]
    public void FreeDiamondsAreSpentBeforePaidOnes(int price, int free, int paid)
    {
        var account = Rested();
        (account.Change<ProfileData>().BonusCash, account.Change<ProfileData>().Cash) = (50, 50);

        account.Pay(RewardTypes.REWARD_CASH, price);

        Assert.That((account.Get<ProfileData>().BonusCash, account.Get<ProfileData>().Cash), Is.EqualTo((free, paid)));
    }

    /// <summary>A record that an older program wrote lacks the members that are new.</summary>
    [Test]
    public void OlderRecordsCountAsUnchanged()
    {
        using var store = new AccountStore(":memory:");
        var account = new Account(1, null, store, new() { [nameof(ProfileData)] = """{"UserName":"Kid Lantern"}""" });

        Assert.That(account.Get<ProfileData>().UserName, Is.EqualTo("Kid Lantern"));
        Assert.That(() => account.TakeChanges().Count(), Throws.Nothing);
    }

    /// <summary>Whoever found an account before a part that was refused goes on with it, and keeps all but what that part did.</summary>
    [Test]
    public void ARefusedPartTakesBackOnlyItsOwn()
    {
        using var store = new AccountStore(":memory:");
        var (account, _) = store.InTransaction(() =>
        {
            var found = store.Create();
            found.Change<ProfileData>().Gold = 5;
            Assert.That(() => store.InPart<int>(() =>
            {
                (found.Change<ProfileData>().Gold, found.Session, store.ChangeWorld<WorldTime>().Last) = (9, Session.Start(out _), Noon);
                throw new Refusal(ExceptionCodes.ERROR, "");
            }), Throws.TypeOf<Refusal>());
            found.Change<ProfileData>().Score += 7;
            return (found, 0);
        });

        Assert.That((store.Find(account.MemberIdx), account.Session, store.World<WorldTime>().Last), Is.EqualTo((account, default(Session), default(DateTime))));
        Assert.That(store.ReadRecords(account.MemberIdx)[nameof(ProfileData)], Does.Contain("\"Gold\":5").And.Contain("\"Score\":7"));
    }

    static Account Rested()
    {
        var account = new AccountStore(":memory:") { Now = Noon }.Create();
        (account.Change<ProfileData>().Level, account.Change<ProfileData>().Stamina) = (1, 20);
        return account;
    }
}
