using Engine;
using Game.Features.Guides;
using Game.Tests.UI.Answers.States;
using Server;

namespace Game.Tests.UI.Answers.Together;

/// <summary>What leads a newcomer: his coach with words and gifts, and marks on what to press next.</summary>
public sealed class CoachStoryTests : PlayedTogether
{
    [SetUp]
    public void ComeIn()
    {
        (_unread, _unasked) = ("^/[^/]*/(?!Frame)", "^(?!Tutorial)");


        // There the lesson asks where she is.
        GameSceneTable.Instance.GetScene("GearUpgradeMode")!.gameMode = "GearUpgradeMode";
        AssetLoader.Load<SceneObject>("prefabs/tutorials/Tutorials")!.Copy(_screens.root);
        ComeFromTheTitle();
    }

    /// <summary>A newcomer presses what is marked: to her first box, to the coach's first lesson, and to the gym, where Enter does all that he points at.</summary>
    [ToldIn("together/firststeps")]
    public void FirstSteps()
    {
        Follow();
        PressEnter(times: 6);
    }

    /// <summary>Afterwards the way to what helps her most is marked. Each time something more urgent has come.</summary>
    [ToldIn("together/marks")]
    public void Marks()
    {
        _unread = ".";

        // She has read of the season of gear, and opened her first box.
        Change(Anna, account =>
        {
            (account.Change<ProfileData>().Level, account.Change<ProfileData>().Score, account.Change<PlayerTimeBox>().winningbox_point) = (31, 5, 0);
            account.Change<PlayerTimeBox>().Put(1, 0, default, default);
            account.Change<HeardLessons>().DoneMarks.AddRange(TutorialTable.Instance.IndicatorSets.Select(row => row.IndicatorSetID));
        });
        ComeAnew();
        Goto("GearEnterMode");
        foreach (var (state, change) in new (string, Action<Server.Account>)[]
        {
            ("has nothing to do but box", account =>
            {
                account.Change<PlayerWealthGymPoint>().gym_point = 0;
                var coach = account.Change<CoachList>().Coaches[0];
                (coach.TaskState, coach.training_count, coach.useStartTime, coach.useEndTime) = (eTaskType.WORK_ON_STAT_UP, 1, account.Now, account.Now.AddDays(1));
            }),
            ("has a sponsor", account => account.Change<PlayerVip>().Set(50001, 1, 0, 0)),
            ("has gym points", account => account.Change<PlayerWealthGymPoint>().gym_point = 30),
            ("has a coach who rests", account => account.Change<CoachList>().Coaches[0].TaskState = eTaskType.REST),
            ("has two chips", account =>
            {
                foreach (var chip in BioGearTable.Items.Keys.Take(2))
                    account.Give(new(RewardTypes.REWARD_BIO, chip, 50), account.Now);
            }),
            ("has a guard", account => account.Give(new(RewardTypes.REWARD_ITEM, GearItemTable.Items.Values.First(row => row.gearItemType == GearItemType.ARMOR).itemID, 1), account.Now)),
            ("has new gloves", account => account.Give(new(RewardTypes.REWARD_ITEM, 30703, 1), account.Now)),
            ("has won often, but is tired", account =>
            {
                account.Change<PlayerTimeBox>().winningbox_point = UIWinningReward.REWARD_POINT_MAX;
                (account.Change<ProfileData>().Stamina, account.Change<ProfileData>().StaminaUpdateTime) = (0, account.Now);
            }),
            ("is fresh again", account => account.Change<ProfileData>().Stamina = 9),
        })
        {
            Change(Anna, change);
            ComeAnew();
            _lines.Add($"She {state}");
            Goto("ProfileMode");
            GoHome();
            Follow();
        }
    }

    void Follow()
    {
        for (var next = Marked(); next != null; next = Marked())
        {
            Do($"presses {next.transform.parent?.sceneObject.name}/{next.name}", () => next.Send("OnClick"));
            for (Listen(); _screens.popups.CurPopup is { } window; Listen())
                PressMain(window);
        }
    }

    void PressEnter(int times)
    {
        for (; times > 0; times--)
        {
            Do("presses Enter", () =>
            {
                var hand = (ScriptedInput)Backend.input;
                hand.Press(Key.Return);
                _screens.Step();
                hand.Release(Key.Return);
            });
            Listen();
            NoteFinger();
        }
    }

    /// <summary>In her first lesson at the machines all is dark but for what she is to look at, and a finger points at what she is to press.</summary>
    void NoteFinger()
    {
        if (_screens.panels.current.OrNull() is not UIHealthClubPanel { blackBG: { sceneObject.isShown: true } dark, targetTapani: var finger } club)
            return;

        var bright = club.sceneObject.AllBelow<RenderPanel>().Where(panel => panel.depth > dark.depth && panel != finger);
        _lines.Add($"  bright: {string.Join(", ", bright.Select(panel => finger.sceneObject.isShown && Vector3.Distance(panel.transform.position, finger.transform.position) < 0.01f
            ? $"{panel.sceneObject.name}, at which the finger points" : panel.sceneObject.name))}");
    }

    /// <summary>The yellow button of a window, if it has one.</summary>
    void PressMain(UIPopupActivity window)
    {
        var main = window.sceneObject.AllBelow<UICustomButton>().Find(button => button is { isEnabled: true, normalSprite: "main", sceneObject.isShown: true })?.sceneObject;
        Do($"presses {main?.name ?? "Escape"}", () =>
        {
            if (main == null)
                window.OnBackButton();
            else
                main.Send("OnClick");
        });
    }

    /// <summary>Where the coach gives her something. Whoever just presses Enter learns what it is for.</summary>
    [ToldIn("together/taught")]
    public void Lessons()
    {
        Change(Anna, account => account.Change<PlayerTimeBox>().winningbox_point = UIWinningReward.REWARD_POINT_MAX);
        ComeFromTheTitle();
        foreach (var (place, presses) in new[] { ("Menu", 4), ("GearManagementMode", 6), ("SponsorManage", 3) })
        {
            Goto(place);
            Listen();
            PressEnter(presses);
        }
        Change(Anna, account => _lines.Add($"She wears {string.Join(", ", account.Get<Bag>().Gear
            .Where(gear => account.Get<Boxers>().GearSlots.Exists(slot => slot.GloveSn == gear.sn)).Select(gear => $"{gear.id} of level {gear.level}"))}"));
    }

    /// <summary>The first of the buttons with a mark that shows.</summary>
    SceneObject? Marked()
    {
        var marked = _screens.root.sceneObject.AllBelow<UIIndicatorBtn>().Where(mark => mark._obj.isShown).ToList();
        _lines.Add($"  marked: {string.Join(", ", marked.Select(mark => Way(mark.transform)).DefaultIfEmpty("nothing"))}");
        return marked.FirstOrDefault()?.sceneObject.GetAbove<TouchArea>()?.sceneObject;

        static string Way(Transform node) => $"{node.parent?.parent?.sceneObject.name}/{node.parent?.sceneObject.name}/{node.sceneObject.name}";
    }

    void Listen()
    {
        _screens.Step(0.25f, 4);
        while (UIStorytelling.isPlaying)
        {
            var story = SceneObject.FindFirst<UIStorytelling>()!;
            _screens.Step(1, frames: 6);
            Do($"hears '{string.Join(' ', story.sceneObject.AllBelow<StorySpeaker>().Select(speaker => speaker._line.text))}'", () =>
            {
                story.OnSkip();
                _screens.Step(0.25f, 4);
            });
        }
    }
}
