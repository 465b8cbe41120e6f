namespace Game.Fight.Ai;
/// <summary>Gives every boxer of a match an agent, tells the agents what happens, and finds an opponent's way to fight.</summary>
public sealed class AiManager : MonoSingleton<AiManager>
{
    public static readonly IntentKey<int> LOSING_STREAK = new();
    public static readonly IntentKey<int> LAST_LOGIN_DAY = new();

    const string AgentTemplatePath = "Prefabs/AI/Agent_01";

    bool _isListening;

    readonly Dictionary<Character, AiAgent> agents = [];
    readonly HashSet<AiAgent> usings = [];
    float? _CancelTimeOffset;
    bool _playerFirst;

    /// <summary>Days since the login before this one; counts until the first match.</summary>
    [Runtime] public int loginTermDay { get; private set; }

    [Runtime] public int continuousDefeatCount { get; private set; }

    public float CancelTimeOffset => _CancelTimeOffset ??= AiTable.Instance.GetHandlerValue<float>("CancelTimeOffset");

    // How opponents feel who have no feelings in their row.
    public float FuzzyModuleTime => Setting("AI/Fuzzy/ModuleTime", 2);
    public float FuzzyValueTime => Setting("AI/Fuzzy/ValueTime", 2);
    public float FuzzyDamageAdd => Setting("AI/Fuzzy/Damage/Add", 10);
    public float FuzzyDamageReduce => Setting("AI/Fuzzy/Damage/Reduce", 0.2f);
    public float FuzzyEvadeAdd => Setting("AI/Fuzzy/Evade/Add", 0.2f);
    public float FuzzyEvadeReduce => Setting("AI/Fuzzy/Evade/Reduce", 0.25f);
    public float FuzzyDamageStepLow => Setting("AI/Fuzzy/Damage/Step/Low", 0.33f);
    public float FuzzyDamageStepHigh => Setting("AI/Fuzzy/Damage/Step/High", 0.66f);
    public float FuzzyEvadeStepLow => Setting("AI/Fuzzy/Evade/Step/Low", 0.33f);
    public float FuzzyEvadeStepHigh => Setting("AI/Fuzzy/Evade/Step/High", 0.66f);

    /// <summary>Runs again with each game data.</summary>
    public override void Init()
    {
        base.Init();
        sceneObject.name = "AiManger";

        // The title leaves this table out, to be over sooner.
        if (ContainerLoader.available && AiTable.Instance.Count == 0)
            ContainerLoader.instance.Load(AiTable.Instance, null);
        foreach (var boxer in GameManager.Boxers())
            AddAgent(boxer);
        if (!_isListening)
            Listen();
        _isListening = true;
    }

    /// <summary>Takes from the login how the player fares.</summary>
    public override void Init(Intent it)
    {
        continuousDefeatCount = it.Get(LOSING_STREAK);
        loginTermDay = it.Get(LAST_LOGIN_DAY);
    }

    /// <summary>The next match scene has boxers of its own.</summary>
    public override void OnReset()
    {
        foreach (var (e, handler) in _handlers)
            InGameEventBusManager.Instance.RemoveEventSubscribe(e, handler);
        _handlers.Clear();
        foreach (var boxer in agents.Keys.ToArray())
            RemoveAgent(boxer);
        (continuousDefeatCount, loginTermDay, _CancelTimeOffset) = (0, 0, null);
    }

    /// <summary>Both boxers do what was decided for them, each frame the other one first: that matters when both strike at once.</summary>
    protected override void LateFrame()
    {
        _playerFirst = !_playerFirst;
        FindAgent(_playerFirst ? GameManager.player : GameManager.enemy)?.Act();
        FindAgent(_playerFirst ? GameManager.enemy : GameManager.player)?.Act();
    }

    public AiAgent? FindAgent(Character? boxer) => boxer == null ? null : agents.GetValueOrDefault(boxer);

    public bool GetAgentEnable(Character? boxer) => FindAgent(boxer) is { } agent && usings.Contains(agent);

    public void SetAgentEnabled(Character? boxer, bool on)
    {
        if (on)
            EnableAgent(boxer);
        else
            DisableAgent(boxer);
    }

    /// <summary>In the middle of a round it begins at once.</summary>
    public void EnableAgent(Character? boxer)
    {
        if (FindAgent(boxer) is not { } agent || usings.Contains(agent))
            return;
        var isRounding = usings.All(other => other.activeAgent) && GameManager.rounding;
        usings.Add(agent);
        if (isRounding)
            agent.OnRounding();
        else
            agent.SetActive(false);
    }

    public void DisableAgent(Character? boxer)
    {
        if (FindAgent(boxer) is { } agent && usings.Remove(agent))
            agent.SetActive(false);
    }

    public void SelectAi(Character? boxer, int aiId)
    {
        if (AiTable.Instance.GetAI(aiId) is { } row)
            FindAgent(boxer)?.SetData(row);
    }

    public void SetPlayLog(Character? boxer, List<PlayLog>? logs) => FindAgent(boxer)?.SetPlayLog(logs);

    public void ResetFreeze(Character fallen)
    {
        foreach (var agent in usings)
            agent.ResetFreeze(false);
    }

    /// <summary>An opponent for that many trophies: an easier one after many defeats or a long absence.</summary>
    public int GetOnlineAi(int trophy)
    {
        int Of(string name) => AiTable.Instance.GetHandlerValue<int>(name);

        var unit = Of("GradeDefeatUnit");
        var defeats = unit >= 1 ? Math.Max(0, Of("GradeDefeatTrophy")) * (continuousDefeatCount / unit) : 0;
        var absence = loginTermDay >= Of("GradeLoginTerm") ? Of("GradeLoginTrophy") : 0;
        return AiTable.Instance.GetGradeData(Math.Max(0, trophy - Math.Max(defeats, absence))) is { } grade
            ? RandomSource.main.Range(grade.min, grade.max + 1)
            : 0;
    }

    public void OnMatchResult(JsonData ack) => continuousDefeatCount = (int)ack["LOSING_STREAK"];

    public void AddAgent(Character boxer)
    {
        if (agents.ContainsKey(boxer) || ResourceManager.LoadPrefab(AgentTemplatePath) is not { } template)
            return;
        var made = template.Copy(transform, $"Agent({boxer.sceneObject.name})");
        if (made.GetBelow<AiAgent>(hiddenToo: true) is not { } agent)
        {
            made.Destroy();
            return;
        }
        agent.SetTarget(boxer);
        agent.SetActive(false);
        agents[boxer] = agent;
        usings.Add(agent);
    }

    public void RemoveAgent(Character boxer)
    {
        if (!agents.Remove(boxer, out var agent))
            return;
        usings.Remove(agent);
        agent.sceneObject.Destroy();
    }

    /// <summary>What a boxer's skills say of the punches that he likes.</summary>
    public static AiAttackData AnalyzeMainAttack(List<BaseSkillItem>? skills)
    {
        var likes = new AiAttackData();
        foreach (var control in skills?.Select(skill => skill.data?.Control) ?? [])
        {
            likes.jab += control == SkillControlType.JAB ? 1 : 0;
            likes.hook += control == SkillControlType.HOOK ? 1 : 0;
            likes.uppercut += control == SkillControlType.UPPERCUT ? 1 : 0;
        }
        return likes.isAvailable ? likes : new() { jab = 1, hook = 1, uppercut = 1 };
    }

    public static void OnRoundStart() => Each(static agent => agent.OnRoundStart());

    public static void OnRounding() => Each(static agent => agent.OnRounding());

    public static void OnRoundEnd() => Each(static agent => agent.OnRoundEnd());

    public static void OnGameStart()
    {
        Each(static agent => agent.OnGameStart());
        if (available)
            instance.loginTermDay = 0;
    }

    public static void OnGameOver() => Each(static agent => agent.OnGameOver());

    static void Each(Action<AiAgent> call)
    {
        if (!available || !instance.enabled)
            return;
        foreach (var agent in instance.usings.ToArray())
            call(agent);
    }

    readonly List<(eInGameEvent, InGameEventBusManager.EventFunc)> _handlers = [];

    void Listen()
    {
        On(eInGameEvent.OnCommandDone, prms => FindAgent((Character)prms[0])?.OnCommandDone());
        Tell(eInGameEvent.OnRageStart, static (agent, boxer) => agent.OnRage(boxer));
        Tell(eInGameEvent.OnRageEnd, static (agent, boxer) => agent.OnRageEnd(boxer));
        Tell(eInGameEvent.OnIdle, static (agent, boxer) => agent.OnIdle(boxer));
        Tell(eInGameEvent.OnAttackBegin, static (agent, boxer) => agent.OnAttackBegin(boxer));
        Tell(eInGameEvent.OnAttackEnd, static (agent, boxer) => agent.OnAttackEnd(boxer));
        On(eInGameEvent.OnAttackResult, prms => Each(agent => agent.OnAttackResult((AttackResult)prms[0])));
        On(eInGameEvent.OnGroggyStart, prms => Each(agent => agent.OnGroggy((Character)prms[0],
            prms.ElementAtOrDefault(1) as AiEventType? ?? AiEventType.GROGGY, prms.ElementAtOrDefault(2) as AiFreezeType? ?? AiFreezeType.Groggy)));
        On(eInGameEvent.OnGroggyEnd, prms => Each(agent => agent.OnGroggyEnd((Character)prms[0], prms.ElementAtOrDefault(1) as AiFreezeType? ?? AiFreezeType.Groggy)));
        On(eInGameEvent.OnDown, _ => Each(static agent => agent.OnDown()));
        On(eInGameEvent.OnMegaPunchStart, prms => Each(agent => agent.OnMegaPunchStart((Character)prms[0], (MegaPunchAttribute)prms[1])));
        On(eInGameEvent.OnForceResetFreeze, _ => Each(static agent => agent.ForceResetFreeze()));
        Tell(eInGameEvent.OnMegaPunchHit, static (agent, boxer) => agent.OnMegaPunchHit(boxer));
        Tell(eInGameEvent.OnMegaPunchEnd, static (agent, boxer) => agent.OnMegaPunchEnd(boxer));
        Tell(eInGameEvent.OnMegaPunchStop, static (agent, boxer) => agent.OnMegaPunchStop(boxer));
        Tell(eInGameEvent.OnEvadeSuccess, static (agent, boxer) => agent.OnEvade(boxer));
        On(eInGameEvent.OnEvadeCancel, prms => Each(agent => agent.OnEvadeCancel((Character)prms[0], (CommandID)prms[1])));
        Tell(eInGameEvent.OnBlockBegin, static (agent, boxer) => agent.OnBlockBegin(boxer));
        Tell(eInGameEvent.OnBlockEnd, static (agent, boxer) => agent.OnBlockEnd(boxer));
        Tell(eInGameEvent.OnBlockBroken, static (agent, boxer) => agent.OnBlockBroken(boxer));
        On(eInGameEvent.OnAttackCancel, prms => Each(agent => agent.OnAttackCancel((Character)prms[0], (CommandID)prms[1])));
        On(eInGameEvent.OnClinchEnabledOnOff, prms => Each(agent =>
        {
            if ((bool)prms[1])
                agent.OnClinchEnabled((Character)prms[0]);
            else
                agent.OnClinchDisabled((Character)prms[0]);
        }));
        Tell(eInGameEvent.OnClinchBegin, static (agent, boxer) => agent.OnClinchBegin(boxer));
        Tell(eInGameEvent.OnClinchSuccess, static (agent, boxer) => agent.OnClinch(boxer));
        Tell(eInGameEvent.OnClinchEnd, static (agent, boxer) => agent.OnClinchEnd(boxer));
    }

    void Tell(eInGameEvent e, Action<AiAgent, Character> call) => On(e, prms => Each(agent => call(agent, (Character)prms[0])));

    void On(eInGameEvent e, InGameEventBusManager.EventFunc handler)
    {
        _handlers.Add((e, handler));
        InGameEventBusManager.Instance.AddEventSubscribe(e, handler);
    }

    static float Setting(string key, float standard) => LocalStore.GetFloat(key, standard);
}
