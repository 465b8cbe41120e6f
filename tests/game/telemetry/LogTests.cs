using Engine.Tests;
using static Game.Telemetry.LogBase.ActionName;

namespace Game.Tests;

/// <summary>What the analytics hear of the player.</summary>
public sealed class LogTests : IPartners
{
    readonly List<string> _told = [];
    IPartners _before = null!;

    public InstallSource installSource => _before.installSource;

    [SetUp]
    public void Listen()
    {
        (_before, Services.partners) = (Services.partners, this);
        _told.Clear();
        LocalStore.DeleteAll();
    }

    [TearDown]
    public void Leave() => Services.partners = _before;

    [Test]
    public void NewPlayersAreFollowedStepByStepAndOnlyOnce()
    {
        foreach (var start in new[] { 1, 2 })
        {
            var tool = FunnulLogTool.Create()!;
            tool.UserAction(SPLASH_PLAY, []);
            tool.UserAction(LOGIN_END, ["GUEST"]);
            tool.UserAction(REPLAY_VIEW_FAIL, []);
        }
        Assert.That(_told, Is.EqualTo(new[] { "SPLASH_PLAY", "LOGIN_END flatform_kind=GUEST" }));

        LocalStore.SetInt("Analytics/Funnel/Version", 14);
        Assert.That(FunnulLogTool.Create(), Is.Null, "who began earlier is left out");
    }

    [TestCase(SPONSOR_OPTIONCHANCE, "SPONSOR_OPTIONCHANCE_12", "12")]
    [TestCase(SPONSOR_OPTIONCHANCE, null, "twelve")]
    [TestCase(SPONSOR_OPTIONCHANCE, null)]
    [TestCase(GEAR_MAXLEVEL, "GEAR_MAXLEVEL player_level=3 player_starpoint=40 gear_id=1001", "3", "40", "1001")]
    [TestCase(GEAR_MAXLEVEL, null, "3")]
    [TestCase(OPTION_VALUECHANGE_USE, "OPTION_VALUECHANGE_USE itemid=1001_5", "1001", "5")]
    [TestCase(UI_TOUCH_EVENTS_ALARMSEQUENCE, "UI_TOUCH_EVENTS_ALARMSEQUENCE_LOGIN", "2")]
    [TestCase(UI_TOUCH_EVENT_MODE_LIST, "UI_TOUCH_EVENT_MODE_LIST EventModeListIndex=3", "EventModeListIndex", "3")]
    [TestCase(INTRO_LOADING, null)]
    public void ActionsCarryWhatBelongsToThem(LogBase.ActionName action, string? told, params string[] args)
    {
        new GameLogTool().UserAction(action, args);
        Assert.That(_told.SingleOrDefault(), Is.EqualTo(told));
    }

    [Test]
    public void PartnersHearOfEachPurchaseAndOfTheFirstLogin()
    {
        using var loop = new TestLoop();
        Services.partners = this;
        var tools = new SceneObject("tools").Add<MarketingToolManager>();
        for (var time = 0; time < 2; time++)
        {
            tools.UserAction(MarketingBase.ActionName.Login, "GUEST");
            tools.UserAction(MarketingBase.ActionName.Purchase, "gold.1", 4.5f, "USD", "Gold");
        }
        const string Revenue = "Purchase revenue=4.5 currency=USD ProductName=gold.1", Network = "purchase fb_content_id=gold.1 fb_description=Gold amount=4.5 currency=USD";
        Assert.That(_told, Is.EqualTo(new[] { "Login", "login method=GUEST", Revenue, Network, Revenue, Network }));
    }

    public AdConsent consent => AdConsent.NotRequired;

    public void ShowConsentForm(Action dismissed) => dismissed();

    public void ResetConsent()
    {
    }

    public void Tell(string partner, string what, IReadOnlyDictionary<string, object>? details = null) =>
        _told.Add(string.Join(' ', [what, .. (details ?? new Dictionary<string, object>()).Select(pair => $"{pair.Key}={pair.Value}")]));
}
