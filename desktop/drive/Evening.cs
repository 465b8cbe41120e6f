using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>
/// A lazy evening: whoever plays it presses Enter, as that leads on everywhere, and the back key where it leads nowhere. A curious player
/// takes the shortest way from a bout to the next, and after every second one goes home to open boxes and to look into another place. Each
/// screen and window on the way is kept as a picture and told in a line, with the presses since the last bout and the red marks that show.
/// </summary>
sealed class Evening(Driver driver, string folder, bool isCurious, string style, Action<string> box)
{
    /// <summary>Seconds in which somebody sees what has come, and presses without an effect until he tries something else.</summary>
    const float Look = 1.5f;
    const int Tries = 3;

    /// <summary>Places that somebody sees who looks around in an evening.</summary>
    const int Visits = 4;

    /// <summary>Presses that he has for each of them.</summary>
    const int Steps = 12;

    static readonly string[] _places =
        ["Ways/Gear", "Ways/Training", "MainPanel/League", "Ways/Boxers", "Ways/Shop", "Ways/Missions", "NextFight/More", "Ways/Events", "MainPanel/Story", "Ways/Clan", "Ways/Home"];

    static readonly string[] _fullBoxes = ["Slot1/Open", "Slot2/Open", "Slot3/Open", "Slot4/Open"];

    /// <summary>Windows that want money, or the end.</summary>
    static readonly string[] _refused = ["QVRASubscriptionPurchasePopup", "RivalGameTicketPurchasePopup", "ShopAlarmPopup", "CountDownShopAlarmPopup", "ExitPopup"];

    readonly float _start = Clock.time;

    /// <summary>Nobody sees them all in an evening: the next one begins where this one ends.</summary>
    readonly Queue<string> _visits = new(_places.Index().OrderBy(place => (place.Index - Visits * CommonUtil.UTCNow.DayOfYear % _places.Length + _places.Length) % _places.Length)
        .Select(place => place.Item));

    /// <summary>Presses from each result to the next bell. The way to the first bell of the evening is told apart.</summary>
    readonly List<int> _ways = [];

    /// <summary>What opened before the lobby could be touched.</summary>
    readonly HashSet<string> _uninvited = [];

    int _pictures, _presses, _fought, _won, _first, _boxes;
    long _money = Money, _spent;
    bool _hasLooked;

    /// <summary>The way with the most presses, and the victory with the least health left.</summary>
    string _worst = "", _best = "", _way = "";
    float _leastHealth = 1;

    static string Here => string.Join(' ', new[]
    {
        GameManager.sceneManager?.SceneName, UIPopupManager.instance.CurPopup?.sceneObject.name, UIStorytelling.isPlaying ? "story" : null,
        TutorialUI.instance is { restrictionsCount: > 0 } ? "lesson" : null,
    }.OfType<string>());

    static bool IsHome => GameManager.curSceneName == "Menu" && UIPopupManager.instance.CurPopup == null;

    /// <summary>Something yellow is there to press.</summary>
    static bool SeesAction => SceneObject.FindAll<UICustomButton>().Exists(button => button is { isEnabled: true, normalSprite: "main", sceneObject.isShown: true });

    static long Money => AccountDataManager.WealthData?.money ?? 0;

    /// <summary>Gold and skill points, which all that makes stronger costs.</summary>
    static long Purse => Money * 1000 + (AccountDataManager.UserData?.GetCharacterData(AccountDataManager.UserData.MainCharacterID)?.GetUseSkillPoint() ?? 0);

    /// <summary>One is fought, or still loads.</summary>
    static bool IsBout => GameManager.playing || GameManager.curSceneName.EndsWith("FightMode", StringComparison.Ordinal);

    double Minutes => (Clock.time - _start) / 60;

    /// <param name="length">So many bouts, or so long by the game's clock: "30m".</param>
    public void Play(string length)
    {
        var time = TimeText.Read(length);
        var bouts = time == null ? int.Parse(length, CultureInfo.InvariantCulture) : int.MaxValue;
        var (before, same, purse) = ("", 0, 0L);

        // Whoever only presses on pays nothing.
        ((StoreDesk)Services.store).answer = PaymentAnswer.Cancel;

        // He goes through all lessons himself.
        driver.HearsLessons = true;
        Sum("begins");
        while (_fought < bouts && !(Minutes >= time?.TotalMinutes))
        {
            if (GameManager.playing)
            {
                if (GameManager.GetGameMode<TrainingStageMode>() == null)
                    Fight();
                else
                    Drill();
                before = "";
                continue;
            }

            driver.Rest();
            driver.Wait(Look);
            // A screen may ask the server only now: the league looks for an opponent, which everybody sees.
            driver.Rest();
            driver.WaitUntil(() => GameManager.curGameMode is not PlayerSearchMode { searchState: OpponentSearchState.SearchStart }, () => "the league finds nobody");
            if (IsBout)
                continue;
            if (Here != before)
                Note(before);
            (_money, _spent) = (Money, _spent + Math.Max(0, _money - Money));

            // Whoever still gets something for his presses goes on with them. Who looks around sees that nothing is left to press.
            same = Here == before && Purse == purse ? same + 1 : 0;
            (before, purse) = (Here, Purse);
            if (same > 2 * Tries)
                throw new DriveFault($"nothing leads on from {Here}");
            if (!isCurious || !Follow())
                Lead(same > Tries || isCurious && same % 2 == 1 && !Here.Contains(' ') && !SeesAction);
        }
        Sum("ends");
        Console.WriteLine($"=== won {_won} of {_fought}; {_ways.DefaultIfEmpty().Average():0.0} presses to the next bell, {_ways.DefaultIfEmpty().Max()} at most ({_worst}), "
            + $"{_first} to the first; {_spent} gold spent; {_boxes} boxes opened; by itself: {string.Join(' ', _uninvited)}; closest: {_best}");
    }

    void Fight()
    {
        var (own, other) = (GameManager.player!, GameManager.enemy!);
        var name = GameManager.match?.GetCorner(isPlayer: false).owner?.Name;
        var match = $"{GameManager.matchType} against {name}, power {UIStatsPopup.GetPowerOf(own)} to {UIStatsPopup.GetPowerOf(other)}";
        Tell($"BELL of {match}");
        if (_fought == 0)
            _first = _presses;
        else
        {
            if (_presses > _ways.DefaultIfEmpty().Max())
                _worst = _way.Trim();
            _ways.Add(_presses);
        }

        box(style);
        if (GameManager.isPlayerWin && own.normalizeHP < _leastHealth)
            (_leastHealth, _best) = (own.normalizeHP, $"{match}, won with {own.normalizeHP:0%} health");
        (_won, _fought, _presses, _hasLooked, _way) = (_won + (GameManager.isPlayerWin ? 1 : 0), _fought + 1, 0, false, "");
    }

    /// <summary>He does what the coach says, takes what it brings, and has enough of it for now.</summary>
    void Drill()
    {
        Tell("drill");
        box("pupil:350 resultUI");
        Tell("drill, done");
        for (var i = 0; i < 2; i++)
        {
            Lead(isStuck: false);
            driver.Wait(Look);
            driver.Rest();
        }
        driver.GoBack(() => IsHome);
    }

    /// <summary>Something new is before the player.</summary>
    void Note(string before)
    {
        Tell(Here);
        _way += $" {Here.Split(' ')[^1]}";
        if (Here.EndsWith("BoxOpenPopup", StringComparison.Ordinal))
            _boxes++;
        else if (Here.StartsWith("Menu ", StringComparison.Ordinal) && before != "Menu")
            _uninvited.Add(Here[5..]);
    }

    /// <summary>How the player stands: what he has, what lies idle, and how his boxer did alone since the last evening.</summary>
    void Sum(string what)
    {
        var boxes = TimeBoxService.timeBoxData?.GetTimeBoxList() ?? [];
        var nights = RevengeMatchManager.instance.DefenseLog.FindAll(match => match.MATCH_DATE > CommonUtil.UTCNow.AddDays(-1));
        var idle = boxes.Count(box => box.CheckState(TimeBoxSlotState.Idle));
        Console.WriteLine($"--- The evening {what}: level {AccountDataManager.UserData?.Level}, {AccountDataManager.UserData?.LeaderScore} star points, {Money} gold, "
            + $"{_fought} bouts; boxes {idle} idle, {boxes.Count(TimeBoxService.IsReady)} ready, {boxes.Count(box => box.CheckState(TimeBoxSlotState.Progress))} on the way; "
            + $"alone {nights.Count(match => match.WIN)} of {nights.Count} won, {nights.Sum(match => match.LOOTED_GOLD)} gold");
    }

    void Lead(bool isStuck)
    {
        _presses++;
        if (isStuck && !IsHome)
            driver.GoBack(() => IsHome);
        else
            driver.Type(UIStorytelling.isPlaying && InputManager.instance.IsBackInputActivation || _refused.Contains(Here.Split(' ')[^1]) ? Key.Escape : Key.Return);
    }

    /// <summary>What a curious one does here before he would press Enter.</summary>
    bool Follow()
    {
        var isLookingDue = _fought % 2 == 0 && !_hasLooked;
        if (Here == "GameResult" && !isLookingDue && Press("nextObject"))
            return true;
        if (Here != "Menu" || !isLookingDue)
            return false;

        while (Array.Find(_fullBoxes, driver.Sees) is { } full && Visit(full))
        {
        }
        for (var i = 0; i < _places.Length; i++)
        {
            var place = _visits.Dequeue();
            _visits.Enqueue(place);
            if (Visit(place))
                return _hasLooked = true;
        }
        return false;
    }

    /// <summary>Looks at it, does what its main button says, and comes back.</summary>
    bool Visit(string place)
    {
        if (!Press(place))
            return false;

        // What he can buy he buys again, but nobody opens the same window all evening.
        var (before, money) = ("", 0L);
        for (var steps = 0; steps < Steps && Here != "Menu" && (Here != before || Money < money) && !IsBout; steps++)
        {
            (before, money) = (Here, Money);
            Tell($"{place}, {before}");
            Lead(isStuck: false);
            driver.Wait(2 * Look);
            driver.Rest();
        }
        if (!IsBout)
            driver.GoBack(() => IsHome);
        return true;
    }

    bool Press(string what)
    {
        if (Eyes.Touchable(what, out _) == null)
            return false;
        try
        {
            driver.Press(what);
        }
        catch (DriveFault) when (UIPopupManager.instance.hasPopup)
        {
            // Something opened by itself in that moment.
            return false;
        }
        driver.Rest();
        driver.Wait(Look);
        _presses++;
        return true;
    }

    void Tell(string what)
    {
        _pictures++;
        if (Backend.graphics.isDrawing)
            driver.Save(Path.Combine(folder, $"{_pictures:000}.png"));
        var marks = SceneObject.FindAll<UIUrgentIcon>().Count(mark => mark.transform.Any(sign => sign.sceneObject.isShown));
        var end = what.StartsWith("GameResult", StringComparison.Ordinal) && !what.Contains(' ') ? GameManager.isPlayerWin ? " won" : " lost" : "";
        Console.WriteLine($"{_pictures:000} {Minutes:0.0} min, {what}{end}: {_presses} presses, {marks} red marks");
    }
}
