namespace Game.Features.Gym.Club;

/// <summary>The boxer trains, one machine after the other, and each stat rises as he does. Whoever doesn't want to wait skips it.</summary>
public sealed class UIHealthClubResult1Panel : UIPanelActivity
{
    public static readonly IntentKey<GymResult> RESULT = new();

    readonly HealthClubNodeController _node = new(aside: 7);

    GymResult? _result;
    Routine? _course;
    TraningTask? curTask;

    /// <summary>For each machine.</summary>
    public float seqDuration = 2;
    public UISprite _goodsIcon = null!;
    public UILabel label_name = null!, label_step = null!, label_type = null!, label_stat = null!, label_lv = null!, label_nextlv = null!, label_gtrpoint = null!;
    public UIAdvancedScoringSlider slider = null!;

    /// <summary>A level more.</summary>
    public SceneObject obj_lvArrow = null!;

    /// <summary>The machine is broken and brings less.</summary>
    public SceneObject sprite_needRepair = null!;

    public static void Open(GymResult result) => GameManager.Goto("HealthClubResult1", new() { { RESULT, result } });

    public override void HandleContext(Intent it) => _result = it.Get(RESULT) ?? _result;

    public override void OnEnter()
    {
        base.OnEnter();
        if (_result is { } result)
            _course = StartRoutine(PlaySeq(TraningTask.MakeTaskQueue(result)));
    }

    public override void OnExit()
    {
        StopRoutine(_course);
        _node.Leave();
        base.OnExit();
    }

    public void GotoNextScene() => GameManager.Goto("HealthClubResult2", new() { { UIHealthClubResult2Panel.RESULT, _result! } });

    IEnumerator PlaySeq(List<TraningTask> traningQueue)
    {
        foreach (var (place, task) in traningQueue.Index())
        {
            _node.Init(task.Boxer, task.beforeGoods);
            SetUI(task);
            label_step.SetTextWithId("Scene_HealthClub_Step", place + 1, traningQueue.Count);
            if (task is { addExp: > 0, lvupError: GymError.Success })
                slider.Play();
            else
                PopUpperTitle("Scene_HealthClub_NoChange");
            yield return new WaitFor.Seconds(seqDuration);
        }

        GotoNextScene();
    }

    void SetUI(TraningTask task)
    {
        curTask = task;
        var row = GymTable.Instance.GetTrainingGoodsData(task.afterGoods.goods_id);
        _goodsIcon.SetSprite(row?.ImageSmall ?? "");
        label_name.SetTextWithId(row?.GoodsName ?? "");
        label_type.text = UIHealthClubPanel.StatName(task.statType);
        label_stat.SetTextWithId("Scene_SportsGoodsTrainingDirect_Progressing_TrainingStatsStartValue", task.statValue);
        label_lv.SetTextWithId("Common_Level", task.curLv);
        label_nextlv.text = "";
        (obj_lvArrow.active, sprite_needRepair.active, label_gtrpoint.text) = (false, task.isNeedRepair, "");
        slider.Init(task.curExp, Math.Max(task.addExp, 1), task.endValues, task.curLv, task.resultLv, OnSliderFinished, OnSliderIndexChaged);
    }

    void OnSliderIndexChaged(int preLv, int nowLv)
    {
        Sounds.Play("Global_UI_Costume_Equip");
        obj_lvArrow.active = true;
        label_nextlv.text = $"{nowLv}";
        EffectStatText(nowLv);
    }

    void EffectStatText(int level) => label_stat.SetTextWithId("Scene_SportsGoodsTrainingDirect_Progressing_TrainingStatsStartValue", curTask!.StatValue(level));

    void OnSliderFinished()
    {
        if (curTask is not { } task)
            return;

        if (task.resultError != GymError.Success)
            PopUpperTitle(task.resultError == GymError.LimitGoods ? "Scene_HealthClub_TrainingStats_ModelUp" : "Scene_HealthClub_TrainingStats_AtHisBest");
        else if (task.grtpoint > 1)
            PopUpperTitle("Scene_SportsGoodsTrainingDirect_End_GreatSuccessPoint", task.grtpoint);
        else
            PopUpperTitle("Scene_HealthClub_Success");
    }

    void PopUpperTitle(string text, params object[] values)
    {
        label_gtrpoint.SetTextWithId(text, values);
        Tweens.Punch(label_gtrpoint.transform, new(0.2f), 0.3f);
    }
}
