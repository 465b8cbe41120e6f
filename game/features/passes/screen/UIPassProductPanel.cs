/*
 * Runs the screen on which the player looks through passes, takes gifts, skips levels and buys
 * tickets. HandleContext keeps the wanted pass, OnEnter builds the pages and picks one, and Choose
 * loads it, dresses the boxer and draws. Every later change ends in ShowAll, which reads the
 * chosen page anew and fills the tabs, the progress, the list and the sheet. Gifts are taken
 * through Ask, which may put a popup in front. _chosen is an index into _pages, so both have to
 * change together.
 */
namespace Game.Features.Passes.Screen;

/// <summary>All passes: the levels with their gifts, what fills them, and what waits. The boxer wears what the pass has for him.</summary>
public sealed class UIPassProductPanel : UIPanelActivity
{
    /// <summary>The second one opens the pass that goes with the player's level.</summary>
    public const string SCENE_NAME = "MissionPass", STEP_SCENE_NAME = "StepSeasonPass";

    /// <summary>The pass that opens.</summary>
    public static readonly IntentKey<int> SelectedPass = new("INTENT_SELECTED_PASS");

    const float LookAgain = 1;

    List<PassPage> _pages = [];
    int _chosen, _wanted;
    bool _isTaking;

    public PassTab[] tabs = [], parts = [];
    public PassTaskRow[] tasks = [];
    public UILabel title = null!, prize = null!, level = null!, timeLeft = null!, points = null!, headline = null!, part = null!, help = null!;
    public UISlider bar = null!;
    public SceneObject clock = null!, ticketLock = null!;
    public UIPriceItem skip = null!;
    public UIRecyclingScrollView list = null!;
    public UICommonRewardIcon_ScrollListItem[] waiting = [];
    public UICustomButton main = null!, ticket = null!;
    public UILabelHelper ticketText = null!;

    /// <summary>
    /// Needs at least one page; OnEnter and ShowAll return early when there is none.
    /// </summary>
    PassPage Page => _pages[_chosen];

    /// <summary>The passes that the player can look at now.</summary>
    public static List<PassPage> Passes =>
    [
        .. MissionPassManager.instance.GetMissionPassRemainTime() > TimeSpan.Zero ? [new TrainingPassPage()] : Array.Empty<PassPage>(),
        .. SeasonPassManager.instance.CurrentSeasonPassListDataDictionary.Values
            .Where(pass => pass.SeasonPassType != (int)SeasonPassType.MissionPass && !SeasonPassManager.instance.IsSeasonPassAfterEndStayPeriodExpired(pass.SeasonPassID))
            .Select(pass => new SeasonPassPage(pass)),
        .. StepSeasonPassManager.Instance.ModelList.Where(pass => pass.IS_ACTIVCATE).Select(pass => new StepPassPage(pass)),
    ];

    public override void HandleContext(Intent it) => _wanted = it.Get(SelectedPass);

    public override void OnEnter()
    {
        base.OnEnter();
        _pages = Passes;
        if (_pages.Count == 0)
            return;

        // The step scene opens the first step pass and ignores the wanted id; other scenes look
        // for the id.
        var wanted = _pages.FindIndex(page => GameManager.curSceneName == STEP_SCENE_NAME ? page is StepPassPage : page.Id == _wanted);
        // If nothing matches, the earlier choice stays, held within the new list: place 4 with
        // only 3 pages left becomes 2.
        Choose(wanted >= 0 ? wanted : Math.Min(_chosen, _pages.Count - 1));
        // Entering again would otherwise add a second repeating call to the first.
        CancelCalls(nameof(ShowTime));
        CallEvery(nameof(ShowTime), 0, LookAgain);
    }

    public override void OnExit()
    {
        base.OnExit();
        // Takes off the clothes that Dress put on for the preview.
        AccountDataManager.InitViewCharacter();
        NotificationManager.instance.RefreshNotificationIconsAll();
    }

    public override void Refresh() => ShowAll();

    /// <summary>
    /// The price is read again when the player agrees, so the check uses the value of that moment,
    /// not the one in the text. The screen is drawn again whether the skip worked or not.
    /// </summary>
    public void OnClickSkipLevel() => UIPopupUtil.ShowCommonCostPopup(Text("Pass_Skip"), StringTable.Instance.Format("Pass_Skip_Desc", Page.Level + 1) ?? "", $"{Page.SkipPrice}",
        RewardTypes.REWARD_CASH, Text("Pass_Skip_Button"), () => ResourceShortage.CheckHardCurrency(Page.SkipPrice, () => Page.Skip(_ => ShowAll())), closeOnOk: true, null);

    public void OnClickBuyPass() => UIBuySeasonPassPopup.Show(Page, () => Page.Load(ShowAll));

    /// <summary>One request after the other, since points of a mission may bring levels.</summary>
    public void OnClickGetAllReward() => Ask(Page.Waiting, () =>
    {
        // Checked here and not before Ask, because the popup can delay this action; a second run
        // must not start while the first still waits for an answer.
        if (_isTaking)
            return;

        _isTaking = true;
        // The page is held, so changing the tab meanwhile doesn't turn the remaining requests to
        // another pass.
        var (page, gifts, points) = (Page, 0, 0);
        TakeNext();

        void TakeNext()
        {
            // Waiting is read anew for each request, which brings in gifts that the last one made
            // ready. A successful take must leave its gift no longer ready, or the same one would
            // be asked for without end.
            if (page.Waiting.FirstOrDefault() is not { } gift)
                End();
            else
                gift.Take(isTaken =>
                {
                    // What was refused would be refused again.
                    if (!isTaken)
                    {
                        End();
                        return;
                    }

                    // A goal without rewards brought only points, so it is counted apart.
                    _ = gift.Rewards.Count > 0 ? gifts++ : points++;
                    TakeNext();
                });
        }

        void End()
        {
            _isTaking = false;
            // Gifts outweigh missions in the message: 2 gifts and 3 missions report 2 gifts, while
            // 0 and 3 report 3 missions. If the first request fails, there is no message.
            if (gifts + points > 0)
                Toast.Create(StringTable.Instance.Format(gifts > 0 ? "Toast_Pass_Gifts" : "Toast_Pass_Missions", gifts > 0 ? gifts : points) ?? "", "mail", Toast.eBgColorType.Blue).Show();
            ShowAll();
        }
    });

    void Choose(int place)
    {
        _chosen = place;
        // Loading may answer later, so ShowAll below draws what is known now, and the callback
        // draws again.
        Page.Load(ShowAll);
        Dress();
        ShowAll();
        // Scrolls to one row before the last reached level: with 5 reached that is index 3. With
        // none, -1 - 1 is raised to 0.
        list.SetFocusListItem(Math.Max(0, Page.Levels.ToList().FindLastIndex(one => one.IsReached) - 1), float.MaxValue, null);
    }

    void ChoosePart(int place)
    {
        Page.Part = place;
        ShowAll();
        // Comes after the list was filled, since another step of a step pass brings other levels.
        list.ResetPosition();
    }

    /// <summary>Clothes of the second gifts, on the player's own boxer.</summary>
    void Dress()
    {
        // Starts from the player's own look, or clothes of the pass chosen before would stay on.
        AccountDataManager.InitViewCharacter();
        var boxer = AccountDataManager.UserData?.MainCharacterID ?? 0;
        foreach (var reward in Page.Levels.SelectMany(one => one.Paid.Rewards).Where(reward => reward.TYPE == RewardTypes.REWARD_ITEM))
            if (CostumeItemTable.Instance.Get(reward.ID) is { } costume)
                new CharacterApplyDataBuilder().SetAddOneCostume(costume, boxer).Build(GameManager.player);
    }

    void ShowAll()
    {
        // Answers to requests may arrive after the screen was closed or hidden, and must not draw
        // then.
        if (isGone || !sceneObject.isShown || _pages.Count == 0)
            return;

        Page.See();
        // Read once and shared by the list and the sheet, because each read builds all levels and
        // gifts again.
        var levels = Page.Levels;
        for (var i = 0; i < tabs.Length; i++)
        {
            // A for loop has one i for all its rounds; without this copy every tab would choose
            // the value that i has after the loop.
            var place = i;
            // The chosen tab gets no mark, since its waiting gifts show on the sheet anyway.
            tabs[i].Show(_pages.ElementAtOrDefault(i) is { } page ? Text(page.Tab) : null, i == _chosen, i != _chosen && _pages.ElementAtOrDefault(i)?.Waiting.Any() == true, () => Choose(place));
        }

        title.text = Text(Page.Title);
        // Names the first paid reward of the last level, and stays empty if there is none.
        prize.text = levels.Count > 0 && levels[^1].Paid.Rewards is [var last, ..] ? StringTable.Instance.Format("Pass_Prize", levels[^1].Number, last.GetName()) ?? "" : "";
        ShowProgress();
        list.Initialization(levels.Count, (item, index) =>
        {
            if (levels.ElementAtOrDefault(index) is { } one)
                item.GetComponent<UISeasonPassRewardListItem>()?.Show(one, Take);
        });
        ShowSheet(levels);
    }

    void ShowProgress()
    {
        var (have, need) = Page.Points;
        level.text = StringTable.Instance.Format("Pass_Level", Page.Level) ?? "";
        points.text = need > 0 ? StringTable.Instance.Format("Pass_Points", have, need) ?? "" : "";
        bar.sceneObject.active = need > 0;
        // 30 of 40 points give 0.75, and points above the need stop at 1.
        bar.value = need > 0 ? Math.Clamp(have / (float)need, 0, 1) : 1;
        skip.sceneObject.active = Page.SkipPrice > 0;
        if (Page.SkipPrice > 0)
            skip.SetPrice(RewardTypes.REWARD_CASH, Page.SkipPrice);
        ticketLock.active = !Page.HasTicket;
    }

    /// <summary>
    /// Shows what can be taken now, or, if nothing waits, what both gifts of the next level would
    /// bring. With neither, the headline says so and the icons stay hidden.
    /// </summary>
    void ShowSheet(IReadOnlyList<PassLevel> levels)
    {
        var gifts = Page.Waiting.ToList();
        var next = levels.FirstOrDefault(one => !one.IsReached);
        headline.text = gifts.Count > 0 ? StringTable.Instance.Format("Pass_Wait", gifts.Count) ?? ""
            : next != null ? StringTable.Instance.Format("Pass_Next", next.Number) ?? "" : Text("Pass_Done");
        var rewards = RewardItem.SumUp(gifts.Count > 0 ? gifts.SelectMany(gift => gift.Rewards) : next?.Free.Rewards.Concat(next.Paid.Rewards) ?? []);
        for (var i = 0; i < waiting.Length; i++)
        {
            waiting[i].sceneObject.active = i < rewards.Count;
            if (i < rewards.Count)
                waiting[i].Set(rewards[i]);
        }

        var names = Page.Parts;
        // Part may lie beyond the names, so the last one is used then.
        part.text = names.Count > 0 ? Text(names[Math.Min(Page.Part, names.Count - 1)]) : "";
        for (var i = 0; i < parts.Length; i++)
        {
            var place = i;
            parts[i].Show(i < names.Count ? $"{i + 1}" : null, i == Page.Part, Page.IsNew(i), () => ChoosePart(place));
        }

        var goals = Page.Tasks;
        help.text = goals.Count == 0 ? Text(Page.Help) : "";
        for (var i = 0; i < tasks.Length; i++)
            tasks[i].Show(goals.ElementAtOrDefault(i), Take);

        main.sceneObject.active = gifts.Count > 0;
        // The first ticket not yet bought is offered, so a second one follows once the first is
        // bought.
        var offer = Page.Tickets.FirstOrDefault(one => !one.IsBought);
        ticket.sceneObject.active = offer != null;
        // The number counts levels whose paid gift has rewards and isn't taken, reached or not.
        ticketText.DoRefresh([Text(offer?.Name ?? ""), levels.Count(one => one.Paid is { IsTaken: false, Rewards.Count: > 0 })]);
    }

    void Take(Goal gift) => Ask([gift], () => gift.Take(came =>
    {
        if (came)
            UIManager.instance.ShowToast(gift.Rewards.Count > 0 ? "Toast_Pass_Gift" : "Toast_Pass_Points", Toast.eBgColorType.Blue);
        ShowAll();
    }));

    /// <summary>Somebody without a ticket learns once that missions would pay more with it.</summary>
    void Ask(IEnumerable<Goal> gifts, Action go)
    {
        // An empty reward list marks a mission that pays only points. Level gifts alone therefore
        // don't bring up the popup, nor do other kinds of passes.
        if (Page is TrainingPassPage { HasTicket: false } && gifts.Any(gift => gift.Rewards.Count == 0))
            UIPassAttentionPopup.Show(go);
        else
            go();
    }

    void ShowTime()
    {
        // A pass without an end hides the clock, and the text is left alone.
        clock.active = Page.End != null;
        if (Page.End is { } end)
            timeLeft.text = (end - CommonUtil.UTCNow).ToString(2);
    }

    static string Text(string key) => StringTable.Instance.GetItem(key);
}
