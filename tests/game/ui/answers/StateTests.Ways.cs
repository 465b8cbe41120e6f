using System.Collections;
using Engine;
using Game.Features.Guides;
using Velmora.SceneManagement;

namespace Game.Tests.UI.Answers;

public sealed partial class StateTests                  // StateTests.Ways.cs: where ways lead, and what opens by itself where the player comes
{
    static readonly Dictionary<string, Action<StateTests>> _walks = new()
    {
        ["ways"] = test => test.OfAllWays(), ["greetings"] = test => test.OfGreetings(),
    };

    /// <summary>Scenes and windows that have come.</summary>
    readonly List<string> _steps = [];

    static IEnumerable<string> Walks => _walks.Keys;

    [Test]
    public void EachWayLeadsSomewhere([ValueSource(nameof(Walks))] string kind)
    {
        // Each scene only says its name.
        foreach (var scene in GameSceneTable.Instance.scenes)
            (scene.gameMode, scene.panelName, scene.backgroundName, scene.cameraMode, scene.useFade) = ("", "", "", "", false);
        _ = new SceneObject("GameManager").Add<GameManager>();
        SceneProcessManager.instance.Init(new());
        GameManager.onSceneChangeBegin += scene => _steps.Add($"{scene.name}{With(GameManager.GetContext())}");
        _walks[kind](this);
        Told.Compare($"states/{kind}.txt", _lines);
    }

    /// <summary>For somebody who has reached all goals, and what else a newcomer finds there.</summary>
    void OfAllWays()
    {
        var ways = DestinationTractionDataManager.instance;
        ways.Init(new());
        EventManager.instance.Init(Gifts);
        foreach (var way in DestinationTractionDataTable.Instance.DestinationTractionDataList.Select(way => way.DestinationTractionID).Distinct().Order())
        {
            var regular = Go(AchievementTable.Items.Keys.Select(goal => new AchievementStatus { AchievementID = goal, isRewarded = true }));
            var newcomer = Go([]);
            _lines.Add($"{way}: {regular}{(newcomer == regular ? "" : $"; newcomers: {newcomer}")}");

            string Go(IEnumerable<AchievementStatus> goals)
            {
                AchievementManager.instance.Init(new() { { AchievementManager.ACHIEVEMENTS, [.. goals] } });
                GameManager.Goto("ProfileMode");
                _screens.Step(frames: 2);
                _steps.Clear();
                var leads = ways.DoGuide(way);
                _screens.Step(frames: 2);
                NoteWindow();
                return leads ? string.Join(", ", _steps) : "closed";
            }
        }
    }

    /// <summary>A calendar on whose first day he comes.</summary>
    static Intent Gifts => new()
    {
        { EventManager.GAME_EVENT, [new GameEventAttend { event_uid = 5, event_type = "Login",
            attend_event_days = [new() { reward_item_day = 1, reward_item_type = "G", reward_item_value = 100 }] }] },
        { EventManager.GAME_EVENT_ATTEND_REWARD, [new() { event_uid = 5, days = [1], reward_day = 1, current_day = 1 }] },
    };

    /// <summary>One window each time, the most urgent first; the shop speaks once a day.</summary>
    void OfGreetings()
    {
        const int Starter = 25001;
        foreach (var part in ContentsUnlockTable.Items.Values)
            part.AchvId = "-1";
        AchievementManager.instance.Init(new() { { AchievementManager.ACHIEVEMENTS,
            [new() { AchievementID = (int)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupOnAchvID], isRewarded = true }] } });
        EventManager.instance.Init(Gifts);
        AccountDataManager.ConfigData!.isSystemMsg_On = true;
        AccountDataManager.WealthData!.CrmConditionInfoList = [new() { crm_id = Starter, expired_date = In(99) }];
        foreach (var (day, hours) in new[] { ("the first day", 0), ("an hour later", 1), ("the next day", 24) })
        {
            Clock.SkipTime(TimeSpan.FromHours(hours));
            foreach (var place in new[] { "Menu", "InAppMode", "Menu", "InAppMode" })
                Visit(day, place);
        }
        Clock.SkipTime(TimeSpan.FromHours(-25));
    }

    void Visit(string state, string place)
    {
        _steps.Clear();
        GameManager.Goto(place);
        do
            Wait();
        while (NoteWindow());
        _lines.Add($"{state}: {string.Join("; ", _steps)}");
    }

    /// <summary>What is open, which closes.</summary>
    bool NoteWindow()
    {
        if (_screens.popups.CurPopup is not { } window)
            return false;

        var texts = window.sceneObject.AllBelow<TextWidget>().Select(text => TextLayout.Strip(text.text ?? "").ReplaceLineEndings(" ")).Where(text => text.Length > 0);
        _steps.Add($"{window.sceneObject.name}: {string.Join(", ", texts.Take(3))}");
        _screens.popups.CloseAllPopup();
        _screens.Step();
        return true;
    }

    static string With(Intent? told) => told == null ? "" : string.Concat(told.Select(one => $", {one.Key} {one.Value switch
    {
        string or Enum or IConvertible => one.Value,
        ICollection all => all.Count,
        null => "none",
        _ => one.Value.GetType().Name,
    }}"));
}
