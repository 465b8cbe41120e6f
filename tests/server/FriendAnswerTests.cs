namespace Server.Tests;

/// <summary>Days among friends, with the game's own tables: answers/friends/days.txt says what each gives, gets and may not do. See <see cref="AnswerNotes"/>.</summary>
public sealed class FriendAnswerTests : AnswerTests
{
    public override void ReadTables() => TestTables.ReadTheGames();

    [Test]
    public void Days()
    {
        var (berta, carla) = (new Guest(_server), new Guest(_server));
        berta.Begin("Berta");
        carla.Begin("Carla");
        _server.Change(account =>
        {
            account.Change<ProfileData>().Score = 900;
            account.Home.Find(berta.Member)!.Change<ProfileData>().Score = 70;
            account.Home.Find(berta.Member)!.Change<Bag>().Gear[0].id = GearItemTable.Items.Values.First(row => row is { gearItemType: GearItemType.GLOVE, rarity: 4 }).itemID;
        });
        Play("friends/days", name => name is nameof(Possessions) or nameof(UsedCoupons) or nameof(Borrowed), () =>
        {
            // All that a new player finds in his room.
            Try("Mail/DownloadMailList", "what came with the first letters");
            foreach (var letter in _server.Account.Get<LetterBox>().Letters.ToList())
                Try("Mail/ReadMail", letter.MailContent, ("MAIL_IDX", letter.MailIdx));
            foreach (var code in new[] { "FIRSTROUND", "ringside", "FIRSTROUND", "NOTHING" })
                Try("Coupon/UseCoupon", code, ("COUPON_CODE", code));

            Try("SocialSystem/RequestSendPoint", "to a stranger", ("FRIEND_MEMBERIDX", berta.Member));
            Try("GloveRental/RequestGloveRental", "of a stranger", ("LENDER_IDX", berta.Member));
            _server.Befriend(berta);
            _server.Befriend(carla);
            Try("SocialSystem/RequestSendPoint", "to Berta, who has 70 star points", ("FRIEND_MEMBERIDX", berta.Member));
            Try("SocialSystem/RequestSendPoint", "to Berta again", ("FRIEND_MEMBERIDX", berta.Member));
            Try("SocialSystem/RequestSendPoint", "to Carla, who has none", ("FRIEND_MEMBERIDX", carla.Member));
            Try("GloveRental/RequestGloveRental", "of Berta", ("LENDER_IDX", berta.Member));
            Try("GloveRental/RequestGloveRental", "of Berta again", ("LENDER_IDX", berta.Member));

            // People of the gym say yes at once. One day has an end for gifts, and for parting.
            var people = _server.Account.Home.People.Near(900, 60).Select(person => person.Number).Take(48).ToList();
            foreach (var (place, who) in people.Index())
                if (place is >= 46 || (int)_server.Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", who))["RESULT"] != 0)
                    Try("SocialSystem/RequestInviteFriend", $"friend {_server.Account.Get<FriendBook>().Friends.Count + 1}", ("INVITE_MEMBERIDX", who));
            _notes.Note($"{people.Count(who => (int)_server.Send("SocialSystem/RequestSendPoint", ("FRIEND_MEMBERIDX", who))["RESULT"] == 0)} gifts more");
            Try("SocialSystem/RequestSendPoint", "one too many", ("FRIEND_MEMBERIDX", people[40]));
            var parted = _server.Account.Get<FriendBook>().Friends.TakeLast(15).Select(friend => friend.Id).ToList();
            _notes.Note($"{parted.Count(friend => (int)_server.Send("SocialSystem/RequestReleaseFriend", ("FRIEND_MANIDX", friend))["RESULT"] == 0)} friends fewer");

            _server.Now += TimeSpan.FromDays(1);
            _server.Login();
            _server.Send("Game/requestGameData");
            _notes.Note("the next day");
            Try("SocialSystem/RequestSendPoint", "to Berta", ("FRIEND_MEMBERIDX", berta.Member));
            Try("GloveRental/RequestGloveRental", "of Berta", ("LENDER_IDX", berta.Member));
            _notes.Note($"Berta has {string.Join(' ', _server.GiftsOf("Mail_FriendGift", berta))} by letter, and {string.Join(' ', _server.GiftsOf("Mail_GloveRental", berta))} for her gloves");
        });
    }

    /// <summary>Notes how it ended, and what he has of it.</summary>
    void Try(string path, string what, params (string, object)[] body) => _notes.Note($"{path} {what}: {(ExceptionCodes)(int)_server.Send(path, body)["RESULT"]}");
}
