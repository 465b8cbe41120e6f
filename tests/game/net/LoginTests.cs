namespace Game.Tests.Net;

public sealed class LoginTests : ClientTests
{
    const string Welcome = """{"RESULT":0,"PACKET_TYPE":2,"SEQ":1,"SESSION_KEY":77,"MEMBER_IDX":42,"SERVER_TIME":0,"GUEST_TOKEN":"g1","GAME_TOKEN":"t1"}""";

    QuorinsResult? _result;

    [Test]
    public void AGuestIsFoundAgainAfterARestart()
    {
        var first = Login(PlatformType.GUEST, Welcome);
        Assert.That(first.PlatformInfo!.PlatformId, Has.Length.EqualTo(32));
        Assert.That((first.PlatformInfo.PlatformToken, first.Language), Is.EqualTo(("", "en_US")), "letters are written in it");
        Assert.That((GameService.memberIdx, GameService.sessionKey, GameService.isGuest), Is.EqualTo((42, 77, true)));

        Restart();
        GameService.Login(r => _result = r);
        var second = Param(_client);
        Assert.That(second.GameToken, Is.EqualTo("t1"));
        Assert.That((second.PlatformInfo!.PlatformId, second.PlatformInfo.PlatformToken), Is.EqualTo((first.PlatformInfo.PlatformId, "g1")));
    }

    [Test]
    public void TheServerSaysHowOftenThereMayBeNews()
    {
        Login(PlatformType.GUEST, Welcome.Replace("\"SERVER_TIME\":0", "\"SERVER_TIME\":0,\"SYSTEMMSG_INTERVAL_SEC\":60", StringComparison.Ordinal));
        Assert.That(MessageManager.SystemMessageRefreshTime, Is.EqualTo(60));
    }

    /// <summary>The server can stumble. A guest has nothing but what the device keeps.</summary>
    [Test]
    public void AFailureInPassingCostsNoGuestHisAccount()
    {
        var guest = Login(PlatformType.GUEST, Welcome).PlatformInfo!.PlatformId;
        LoginAgain("""{"RESULT":1}""");
        Assert.That((GameService.isLogin, GameService.hasGameToken), Is.EqualTo((false, true)));

        LoginAgain(Welcome);
        Assert.That((GameService.isGuest, GameService.canLogout), Is.EqualTo((true, false)));
        Assert.That(GameService.GetPlatformInfo(PlatformType.GUEST).PlatformId, Is.EqualTo(guest));
    }

    [TestCase(1053, false, PlatformType.GUEST)]         // the token is worth nothing; the platform can log in again
    [TestCase(108, true, PlatformType.GUEST)]           // withdrawn: can be taken back with the same platform
    [TestCase(115, true, PlatformType.Invalid)]         // blocked
    public void ARefusalKeepsWhatStillHelps(int code, bool hasToken, PlatformType platform)
    {
        Login(PlatformType.GUEST, Welcome);
        LoginAgain($$"""{"RESULT":{{code}}}""");

        Assert.That((_result!.errorCode, GameService.hasGameToken, GameService.loginPlatform), Is.EqualTo((code, hasToken, platform)));

        // Nor does he wait for ever where he signs in himself.
        Login(PlatformType.GUEST, $$"""{"RESULT":{{code}}}""");
    }

    /// <summary>By the page where he signs in, or by the server. He hears so once, and can try something else.</summary>
    [TestCase(PlatformType.Apple)]
    [TestCase(PlatformType.GooglePlay)]
    public void WhoeverIsRefusedNeedNotWait(PlatformType platform)
    {
        _client.server.onRequest = (_, _) => """{"RESULT":1}""";
        foreach (var ask in new Action<Action<QuorinsResult>>[] { heard => GameService.Login(platform, heard), heard => GameService.Link(platform, (result, _) => heard(result)) })
        {
            var heard = new List<bool>();
            ask(result => heard.Add(result.isSuccess));
            _client.Run();
            Assert.That((heard, _client.waiting, GameService.loginPlatform), Is.EqualTo((new[] { false }, Array.Empty<IResponse>(), PlatformType.Invalid)));
        }
    }

    [Test]
    public void WithoutATokenNothingIsSent()
    {
        GameService.Login(r => _result = r);

        Assert.That(_result!.Equals(Consts.ClientErrorResultCode.InvalidGameToken), Is.True);
        Assert.That(_client.server.calls, Is.Empty);
    }

    [Test]
    public void AGuestWhoLinksAPlatformComesBackWithIt()
    {
        Login(PlatformType.GUEST, Welcome);
        GetLinkResult? link = null;
        GameService.Link(PlatformType.GooglePlay, (r, l) => (_result, link) = (r, l));
        _client.server.last.Answer("""{"RESULT":0,"GET_LINK_RESULT":{"PLATFORM_LINK_TYPE":0}}""");
        _client.Run();

        Assert.That((_result!.isSuccess, link!.PlatformLinkType), Is.EqualTo((true, PlatformLinkType.LINK_SUCCESS)));
        Assert.That((GameService.loginPlatform, GameService.hasGameToken), Is.EqualTo((PlatformType.GooglePlay, false)));

        GameService.Link(PlatformType.GooglePlay, (r, l) => (_result, link) = (r, l));
        _client.server.last.Answer("""{"RESULT":0,"GET_LINK_RESULT":{"PLATFORM_LINK_TYPE":1,"USER_NAME":"Ada"}}""");
        _client.Run();
        Assert.That(_result!.Equals(ExceptionCodes.PLATFORM_LINK_FAIL_ALREADY_EXIST), Is.True, "somebody else owns it");
    }

    [TestCase(false)]
    [TestCase(true)]
    public void TheSocialNetworkIsThereOnlyInBuildsThatNameIt(bool isNamed)
    {
        var usual = Configuration.Instance.loginPlatforms;
        Login(PlatformType.GUEST, Welcome);
        try
        {
            if (isNamed)
                Configuration.Instance.loginPlatforms = [.. usual, PlatformType.Facebook];
            CustomSocial.Init();
            GameService.Link(PlatformType.Facebook, (r, _) => _result = r);
            Assert.That(_client.server.calls.Any(call => call.Path == "GameAuth/SetPlatformLink"), Is.EqualTo(false), "the network hears of it first");
            Assert.That(_client.server.last.Path == "SocialSystem/RequestLoginFacebook", Is.EqualTo(isNamed));
            Assert.That(_result!.errorCode, Is.EqualTo(isNamed ? 0 : (int)Consts.ClientErrorResultCode.InvalidSocialPlatform));
        }
        finally
        {
            Configuration.Instance.loginPlatforms = usual;
            CustomSocial.Init();
        }
    }

    [Test]
    public void LoggingOutForgetsTheAccount()
    {
        Login(PlatformType.GUEST, Welcome);
        GameService.Logout(restart: false);
        _client.Run();

        Assert.That((_client.server.last.Path, (long)_client.server.last.Body["SESSION_KEY"]), Is.EqualTo(("GameAuth/Logout", 77)));
        Assert.That((GameService.isLogin, GameService.hasGameToken, GameService.IsLinked(PlatformType.GUEST)), Is.EqualTo((false, false, false)));
    }

    /// <summary>Two who share a computer: one has its account, the other plays as a guest.</summary>
    [Test]
    public void AGuestWhoMakesRoomForAnAccountIsKept()
    {
        var guest = Login(PlatformType.GUEST, Welcome).PlatformInfo!.PlatformId;
        GameService.Change(PlatformType.GooglePlay);
        Finish("""{"RESULT":0}""");
        Login(PlatformType.GooglePlay, Welcome);
        GameService.Logout(restart: false);
        Finish("""{"RESULT":0}""");

        Assert.That(Login(PlatformType.GUEST, Welcome).PlatformInfo!.PlatformId, Is.EqualTo(guest));
    }

    /// <summary>What a player has chosen since the program began.</summary>
    [TestCase(42, 1)]
    [TestCase(43, 0)]
    public void OnlyAnotherPlayerBeginsWithoutHisChoices(int member, int kept)
    {
        Login(PlatformType.GUEST, Welcome);
        PlayerMemory.Of<List<int>>().Add(7);
        Login(PlatformType.GUEST, Welcome.Replace(":42,", $":{member},", StringComparison.Ordinal));
        Assert.That(PlayerMemory.Of<List<int>>(), Has.Count.EqualTo(kept));
    }

    /// <summary>Earlier versions kept tokens where any program of the user could read them.</summary>
    [Test]
    public void OldTokensMoveToTheSafePlace()
    {
        LocalStore.SetText("Auth/GameToken", "old");

        Assert.That(GameService.gameToken, Is.EqualTo("old"));
        Assert.That(LocalStore.Has("Auth/GameToken"), Is.False);
        Assert.That(GameService.gameToken, Is.EqualTo("old"));
    }

    [Test]
    public void TheServersClockCounts()
    {
        Login(PlatformType.GUEST, Welcome.Replace("\"SERVER_TIME\":0", $"\"SERVER_TIME\":{Clock.utcNow.AddHours(1).Ticks}"));

        Assert.That(CommonUtil.UTCNow - Clock.utcNow, Is.EqualTo(TimeSpan.FromHours(1)).Within(TimeSpan.FromSeconds(1)));
        Assert.That(CommonUtil.IsExpired(CommonUtil.UTCNow.AddSeconds(0.9)), Is.True);
        Assert.That(CommonUtil.IsExpired(CommonUtil.UTCNow.AddSeconds(1.1)), Is.False);
    }

    static LoginParam Param(TestClient client) => client.server.last.Body.ToObject<LoginParam>("LOGIN_PARAM")!;

    LoginParam Login(PlatformType platform, string answer)
    {
        GameService.Login(platform, r => _result = r);
        return Finish(answer);
    }

    void LoginAgain(string answer)
    {
        GameService.Login(r => _result = r);
        Finish(answer);
    }

    LoginParam Finish(string answer)
    {
        var param = Param(_client);
        _client.server.last.Answer(answer);
        _client.Run();
        Assert.That(_client.waiting, Is.Empty);
        return param;
    }
}
