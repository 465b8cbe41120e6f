namespace Game.Features.Missions.Trophies;

/// <summary>Which trophies the player has: he wins one when he took the last reward of its page.</summary>
public static class TrophyCase
{
    /// <summary>The one that was won last.</summary>
    public static TrophyData? Won { get; private set; }

    public static bool Has(TrophyData trophy) => GoalsOf(trophy) is { Count: > 0 } goals && goals.TrueForAll(row => AchievementManager.instance.IsRewarded(row.AchievementID));

    public static List<AchievementData> GoalsOf(TrophyData trophy) => AchievementTable.Instance.GetTrophyTabAchivList(trophy.Tab) ?? [];

    /// <summary>Hands the trophy over, if it is complete now.</summary>
    public static void Celebrate(TrophyData trophy)
    {
        if (!Has(trophy))
            return;
        Won = trophy;
        GameManager.Goto("TrophyAcquisitionMode");
    }
}

/// <summary>The room of the trophies, with a card below each.</summary>
public sealed class TrophyCasePanel : UIPanelActivity
{
    public TrophyCard[] cards = [];
    public UILabel headline = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        Refresh();
    }

    public override void Refresh()
    {
        var trophies = AchievementTable.Instance.GetTrophyDataList();
        headline.text = StringTable.Instance.Format("Trophies_Won", trophies.Count(TrophyCase.Has), trophies.Count) ?? "";
        for (var i = 0; i < cards.Length; i++)
            cards[i].Show(trophies.ElementAtOrDefault(i));
    }
}

/// <summary>How far the player is from a trophy. A click leads to its page.</summary>
public sealed class TrophyCard : SceneComponent
{
    TrophyData? _trophy;

    public UILabel title = null!, words = null!, count = null!, wait = null!;
    public UISlider bar = null!;

    public void Show(TrophyData? trophy)
    {
        _trophy = trophy;
        sceneObject.active = trophy != null;
        if (trophy == null)
            return;

        var (goals, manager) = (TrophyCase.GoalsOf(trophy), AchievementManager.instance);
        var taken = goals.Count(row => manager.IsRewarded(row.AchievementID));
        var ready = goals.Count(row => manager.CanComplete(row.AchievementID));
        title.SetTextWithId(trophy.Name);
        words.SetTextWithId(trophy.Desc);
        bar.value = goals.Count == 0 ? 0 : taken / (float)goals.Count;
        count.text = StringTable.Instance.Format("Common_ShortAchievementRate", taken, goals.Count) ?? "";
        wait.text = ready > 0 ? StringTable.Instance.Format(ready == 1 ? "Missions_WaitOne" : "Missions_Wait", ready) ?? "" : "";
    }

    public void OnClick()
    {
        if (_trophy is not { } trophy)
            return;
        AchievementsPanel.Wanted = trophy.Name;
        GameManager.Goto(GameSceneType.AchievementsMode);
    }
}

/// <summary>Shows the trophy that was just won, then its name, then the way on.</summary>
public sealed class TrophyAcquisitionPanel : UIPanelActivity
{
    const float NameAfter = 0.8f, NextAfter = 1.8f;

    public SceneObject _trophyName = null!, _nextButtonObj = null!;
    public UILabel title = null!, words = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        (_trophyName.active, _nextButtonObj.active) = (false, false);
        title.SetTextWithId(TrophyCase.Won?.Name ?? "");
        words.SetTextWithId(TrophyCase.Won?.Desc ?? "");
        CallLater(nameof(ShowName), NameAfter);
        CallLater(nameof(ShowNext), NextAfter);
    }

    public void OnClickNext() => GameManager.Goto(GameSceneType.TrophyCaseMode);

    void ShowName() => _trophyName.active = true;

    void ShowNext() => _nextButtonObj.active = true;
}
