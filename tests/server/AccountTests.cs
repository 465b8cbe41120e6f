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

    /// <summary>Else they part and make up again for another gift.</summary>
    [Test]
    public void OldFriendsBeginWhereTheyParted()
    {
        var book = new FriendBook();
        foreach (var (friend, gift, match) in new[] { (1, 1, -40), (2, -40, -1), (3, -40, -40) })
            (book.Befriend(friend).NextGift, book.Befriend(friend).LastMatch) = (Noon.AddDays(gift), Noon.AddDays(match));

        foreach (var friend in new[] { 1, 2, 3, 4 })
            book.Part(friend, Noon);

        Assert.That((book.Friends.Count, book.Former.Count), Is.EqualTo((0, 2)), "what holds nobody up is forgotten");
        Assert.That((book.Befriend(1).NextGift, book.Befriend(2).LastMatch, book.Befriend(3).LastMatch), Is.EqualTo((Noon.AddDays(1), Noon.AddDays(-1), default(DateTime))));
    }

    /// <summary>Only some hundred are kept in memory.</summary>
    [Test]
    public void EverybodyIsKnownHoweverManyCome()
    {
        using var store = new AccountStore(":memory:");
        var members = Enumerable.Range(1, 400).Select(gold => store.InTransaction(() =>
        {
            var account = store.Create();
            account.Change<ProfileData>().Gold = gold;
            return account.MemberIdx;
        })).ToList();

        Assert.That(members.ConvertAll(member => store.Find(member)!.Get<ProfileData>().Gold), Is.EqualTo(Enumerable.Range(1, 400)));
    }

    static Account Rested()
    {
        var account = new AccountStore(":memory:") { Now = Noon }.Create();
        (account.Change<ProfileData>().Level, account.Change<ProfileData>().Stamina) = (1, 20);
        return account;
    }
}
