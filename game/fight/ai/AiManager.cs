namespace Game.Fight.Ai;
/// <summary>Gives every boxer of a match an agent, tells the agents what happens, and finds an opponent's way to fight.</summary>
public sealed class AiManager : MonoSingleton<AiManager>
{
    public static readonly IntentKey<int> LOSING_STREAK = new();
    public static readonly IntentKey<int> LAST_LOGIN_DAY = new();

    const string AgentTemplatePath = "Prefabs/AI/Agent_01";

    bool _isListening;

    readonly InGameEars _ears = new();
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
        Init();
        continuousDefeatCount = it.Get(LOSING_STREAK);
        loginTermDay = it.Get(LAST_LOGIN_DAY);
    }

    /// <summary>The next match scene has boxers of its own.</summary>
    public override void OnReset()
    {
        _ears.Clear();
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

    /// <summary>From now on he fights by this row alone, not like the player for whom he stood in the last match.</summary>
    public void SelectAi(Character? boxer, int aiId)
    {
        if (AiTable.Instance.GetAI(aiId) is not { } row || FindAgent(boxer) is not { } agent)
            return;
        agent.ResetPlayData();
        agent.SetData(row);

        // Whoever relieves another one in the middle of a match reacts in his own time.
        agent.Apply(GameManager.matchType);
    }

    public void SetPlayLog(Character? boxer, List<PlayLog>? logs) => FindAgent(boxer)?.SetPlayLog(logs);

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

    void Listen()
    {
        _ears.On<eInGameEvent.OnCommandDone>(e => FindAgent(e.Boxer)?.OnCommandDone());
        Tell<eInGameEvent.OnIdle>(static (agent, e) => agent.OnIdle(e.Boxer));
        Tell<eInGameEvent.OnAttackBegin>(static (agent, e) => agent.OnAttackBegin(e.Boxer));
        Tell<eInGameEvent.OnAttackEnd>(static (agent, e) => agent.OnAttackEnd(e.Boxer));
        Tell<eInGameEvent.OnAttackResult>(static (agent, e) => agent.OnAttackResult(e.Result));
        Tell<eInGameEvent.OnGroggyStart>(static (agent, e) => agent.OnGroggy(e.Boxer, e.AiEvent, e.AiFreeze));
        Tell<eInGameEvent.OnGroggyEnd>(static (agent, e) => agent.OnGroggyEnd(e.Boxer, e.AiFreeze));
        Tell<eInGameEvent.OnDown>(static (agent, _) => agent.OnDown());
        Tell<eInGameEvent.OnMegaPunchStart>(static (agent, e) => agent.OnMegaPunchStart(e.Boxer, e.MegaPunch));
        Tell<eInGameEvent.OnForceResetFreeze>(static (agent, _) => agent.ForceResetFreeze());
        Tell<eInGameEvent.OnMegaPunchHit>(static (agent, e) => agent.OnMegaPunchHit(e.Boxer));
        Tell<eInGameEvent.OnMegaPunchEnd>(static (agent, e) => agent.OnMegaPunchEnd(e.Boxer));
        Tell<eInGameEvent.OnMegaPunchStop>(static (agent, e) => agent.OnMegaPunchStop(e.Boxer));
        Tell<eInGameEvent.OnEvadeSuccess>(static (agent, e) => agent.OnEvade(e.Boxer));
        Tell<eInGameEvent.OnEvadeCancel>(static (agent, e) => agent.OnEvadeCancel(e.Boxer, e.Command));
        Tell<eInGameEvent.OnBlockBegin>(static (agent, e) => agent.OnBlockBegin(e.Boxer));
        Tell<eInGameEvent.OnBlockEnd>(static (agent, e) => agent.OnBlockEnd(e.Boxer));
        Tell<eInGameEvent.OnBlockBroken>(static (agent, e) => agent.OnBlockBroken(e.Boxer));
        Tell<eInGameEvent.OnAttackCancel>(static (agent, e) => agent.OnAttackCancel(e.Boxer, e.Command));
        Tell<eInGameEvent.OnClinchEnabledOnOff>(static (agent, e) =>
        {
            if (e.On)
                agent.OnClinchEnabled(e.Boxer);
            else
                agent.OnClinchDisabled(e.Boxer);
        });
        Tell<eInGameEvent.OnClinchBegin>(static (agent, e) => agent.OnClinchBegin(e.Boxer));
        Tell<eInGameEvent.OnClinchSuccess>(static (agent, e) => agent.OnClinch(e.Boxer));
        Tell<eInGameEvent.OnClinchEnd>(static (agent, e) => agent.OnClinchEnd(e.Boxer));
    }

    void Tell<T>(Action<AiAgent, T> call) where T : struct, IInGameEvent => _ears.On<T>(e => Each(agent => call(agent, e)));

    static float Setting(string key, float standard) => LocalStore.GetFloat(key, standard);
}
