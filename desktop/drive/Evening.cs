using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>
/// A lazy evening: whoever plays it presses Enter, as that leads on everywhere, and the back key where it leads nowhere. A curious player
/// takes the shortest way from a bout to the next, and after every second one goes home to open boxes and to look into another place. Each
/// screen and window on the way is kept as a picture and told in a line, with the presses since the last bout and the red marks that show.
/// </summary>
sealed class Evening(Driver driver, string folder, bool isCurious, Action box)
{
    /// <summary>Seconds in which somebody sees what has come, and presses without an effect until he tries something else.</summary>
    const float Look = 1.5f;
    const int Tries = 3;

    static readonly string[] _places =
        ["Ways/Gear", "Ways/Training", "MainPanel/League", "Ways/Boxers", "Ways/Shop", "Ways/Missions", "NextFight/More", "Ways/Events", "MainPanel/Story", "Ways/Clan", "Ways/Home"];

    static readonly string[] _fullBoxes = ["Slot1/Open", "Slot2/Open", "Slot3/Open", "Slot4/Open"];

    readonly float _start = Clock.time;
    readonly Queue<string> _visits = new(_places);
    int _pictures, _presses, _fought;
    bool _hasLooked;

    static string Here => string.Join(' ', new[]
    {
        GameManager.sceneManager?.SceneName, UIPopupManager.instance.CurPopup?.sceneObject.name, UIStorytelling.isPlaying ? "story" : null,
        TutorialUI.instance is { restrictionsCount: > 0 } ? "lesson" : null,
    }.OfType<string>());

    static bool IsHome => GameManager.curSceneName == "Menu" && UIPopupManager.instance.CurPopup == null;

    /// <summary>Gold and skill points, which all that makes stronger costs.</summary>
    static long Purse => (AccountDataManager.WealthData?.money ?? 0) * 1000 + (AccountDataManager.UserData?.GetCharacterData(AccountDataManager.UserData.MainCharacterID)?.GetUseSkillPoint() ?? 0);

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
        Sum("begins");
        while (_fought < bouts && !(Minutes >= time?.TotalMinutes))
        {
            if (GameManager.playing)
            {
                Tell("BELL");
                box();
                _fought++;
                _presses = 0;
                _hasLooked = false;
                before = "";
                continue;
            }

            driver.Rest();
            driver.Wait(Look);
            // A screen may ask the server only now: the league looks for an opponent.
            driver.Rest();
            if (IsBout)
                continue;
            if (Here != before)
                Tell(Here);

            // Whoever still gets something for his presses goes on with them.
            same = Here == before && Purse == purse ? same + 1 : 0;
            (before, purse) = (Here, Purse);
            if (same > 2 * Tries)
                throw new DriveFault($"nothing leads on from {Here}");
            if (!isCurious || !Follow())
                Lead(same > Tries);
        }
        Sum("ends");
    }

    /// <summary>How the player stands: what he has, what lies idle, and how his boxer did alone.</summary>
    void Sum(string what)
    {
        var (boxes, nights) = (TimeBoxService.timeBoxData?.GetTimeBoxList() ?? [], RevengeMatchManager.instance.DefenseLog);
        var idle = boxes.Count(box => box.CheckState(TimeBoxSlotState.Idle));
        Console.WriteLine($"--- The evening {what}: level {AccountDataManager.UserData?.Level}, {AccountDataManager.WealthData?.money} gold, {_fought} bouts; boxes {idle} idle, "
            + $"{boxes.Count(TimeBoxService.IsReady)} ready, {boxes.Count(box => box.CheckState(TimeBoxSlotState.Progress))} on the way; "
            + $"alone {nights.Count(match => match.WIN)} of {nights.Count} won, {nights.Sum(match => match.LOOTED_GOLD)} gold");
    }

    void Lead(bool isStuck)
    {
        _presses++;
        if (isStuck && !IsHome)
            driver.GoBack(() => IsHome);
        else
            driver.Type(UIStorytelling.isPlaying || Here.EndsWith("PurchasePopup", StringComparison.Ordinal) ? Key.Escape : Key.Return);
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

        for (var before = ""; Here != "Menu" && Here != before && !IsBout;)
        {
            Tell($"{place}, {before = Here}");
            Lead(isStuck: false);
            driver.Wait(2 * Look);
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
