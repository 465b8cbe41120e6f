namespace Game.Features.Gym.Club;

/// <summary>The boxer trains, one machine after the other, and each stat rises as he does. Whoever doesn't want to wait goes on at once.</summary>
public sealed class UIHealthClubResult1Panel : UIPanelActivity
{
    public static readonly IntentKey<GymResult> RESULT = new();

    const float seqDuration = 1.6f;

    readonly HealthClubResultNodeController _node = new();

    GymResult? _result;
    Routine? _course;

    public UIHealthClubResultItem[] _items = [];

    public override void HandleContext(Intent it) => _result = it.Get(RESULT);

    public override void OnEnter()
    {
        base.OnEnter();
        Begin();
    }

    public override void OnExit()
    {
        StopRoutine(_course);
        _node.Leave();
        base.OnExit();
    }

    public void OnClickLeave()
    {
        GameManager.OnBackButton();
        DestinationTractionDataManager.instance.RemindOfClub();
    }

    /// <summary>The same machines again.</summary>
    public void TrainingAgain()
    {
        if (_result is not { } last)
            return;

        var price = ShopManager.SalePrice(SaleEvent_Type.Gym_TrainingPoint, GymTable.Instance.GetRequiredGymPointForTraining(last.Set.Count));
        if (AccountDataManager.WealthData?.GetWealthAmount(AssetType.GymPoint) < price)
            UIGymPointPopup.Offer(() => { });
        else
            HealthClubManager.instance.OnRequestTraining(last.Set, result =>
            {
                if (isGone)
                    return;

                _result = result;
                Begin();
            });
    }

    void Begin()
    {
        for (var i = 0; i < _items.Length; i++)
            _items[i].SetEmpty();
        StopRoutine(_course);
        if (_result is { } result)
            _course = StartRoutine(Play(result));
    }

    IEnumerator Play(GymResult result)
    {
        // What one machine brings, the next one for the same stat finds.
        var stats = new Dictionary<StatType, (int level, int exp)>();
        foreach (var (place, machine) in result.Set.Take(_items.Length).Index())
        {
            if (machine.Trains is not { } stat)
                continue;

            var (level, exp) = stats.TryGetValue(stat, out var known) ? known : (result.Before.GetStatLevel(stat), result.Before.GetValueOrDefault(stat)?.STAT_EXP ?? 0);
            var then = result.Set.Skip(place + 1).Any(later => later.Trains == stat) ? Grow(level, exp + result.Gained[place])
                : (result.After.GetStatLevel(stat), result.After.GetValueOrDefault(stat)?.STAT_EXP ?? 0);
            stats[stat] = then;
            _node.Init(result.Boxer, machine.Goods);
            Sounds.Play("Global_UI_Costume_Equip");
            _items[place].SetUI(machine, stat, (level, exp), then, result.Great.ElementAtOrDefault(place));
            yield return new WaitFor.Seconds(seqDuration);
        }

        _node.InitPlayer("Victory");
    }

    static (int level, int exp) Grow(int level, int exp)
    {
        while (GymTable.Instance.TrainingStatsLevelExp.TryGetValue(level, out var needed) && exp >= needed)
            (level, exp) = (level + 1, exp - needed);
        return (level, exp);
    }
}

/// <summary>A machine, the stat that it trained, and how far that is now.</summary>
public sealed class UIHealthClubResultItem : SceneComponent
{
    const float Seconds = 0.8f;

    public UISprite _goodsIcon = null!;
    public UILabel _stat = null!, _level = null!;
    public SceneObject _great = null!;
    public ProgressBar _slider = null!;

    public void SetEmpty() => sceneObject.active = false;

    public void SetUI(GymPlace machine, StatType stat, (int level, int exp) from, (int level, int exp) to, bool isGreat)
    {
        sceneObject.active = true;
        _goodsIcon.SetSprite(GymTable.Instance.GetTrainingGoodsData(machine.Goods)?.ImageSmall ?? "");
        _stat.text = UIHealthClubPanel.StatName(stat);
        _great.active = isGreat;
        StartRoutine(Fill(from.level + PartOf(from), to.level + PartOf(to)));
    }

    static float PartOf((int level, int exp) at) => Math.Clamp(at.exp / (float)GymTable.Instance.TrainingStatsLevelExp.GetValueOrDefault(at.level, 1), 0, 0.999f);

    IEnumerator Fill(float from, float to)
    {
        for (var time = 0f; ; time += Clock.delta)
        {
            var now = from + (to - from) * Math.Min(1, time / Seconds);
            (_level.text, _slider.value) = ($"{(int)now}", now - (int)now);
            if (time >= Seconds)
                yield break;
            yield return null;
        }
    }
}
