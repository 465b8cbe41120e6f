namespace Game.Fight.Boxer;

/// <summary>A boxer: what he can do, how he stands, and the systems that make him.</summary>
public partial class Character : SceneComponent
{
    public BaseCharacterData? characterData { get; set; }

    public int CharId => characterData?.ID ?? 0;

    /// <summary>Health and what is left of it. All fractions divide by the first.</summary>
    public float maxHP { get; protected set; }

    public float curHP { get; set; }

    /// <summary>Defence points, which a knock-down empties.</summary>
    public float curDP { get; set; }

    public float normalizeHP => maxHP > 0 ? curHP / maxHP : 0;

    public bool isDown => curDP <= 0;

    public BoxerState curState { get; protected set; }

    public SideType curSide { get; set; }

    /// <summary>What he did in this match.</summary>
    public GameResultAttribute gameResultAttribute { get; } = new();

    public DownRecoverySystem? downRecoverySystem { get; protected set; }

    public bool IsPlayingMegaPunch { get; protected set; }

    /// <summary>Touches the ropes.</summary>
    public bool wasRingCollision { get; protected set; }

    /// <summary>Moves from a hit.</summary>
    public bool isHitMoving { get; protected set; }

    public string defaultIdleAnimName { get; protected set; } = "Idle";

    public string curAnimName { get; protected set; } = "";

    public static Character? FindWithTag(string tag) => SceneObject.AllTagged(tag).Select(node => node.Get<Character>()).FirstOrDefault(boxer => boxer != null);

    public virtual void Init()
    {
    }

    /// <summary>Once both boxers of a match are there.</summary>
    public virtual void PostInit()
    {
    }

    /// <summary>For a new match, never between rounds.</summary>
    public virtual void Reset()
    {
    }

    /// <summary>His systems, each frame of a match.</summary>
    public virtual void UpdateRoundTime()
    {
    }

    public virtual void Stop()
    {
    }

    public virtual void Pause()
    {
    }

    public virtual void Resume()
    {
    }

    public virtual void Provoke()
    {
    }

    public virtual void Gesture()
    {
    }

    public virtual void Idle()
    {
    }

    /// <summary>Idles with a clip of its own.</summary>
    public virtual void Idle(string animName)
    {
    }

    public virtual void ResetIdleAnimation()
    {
    }

    /// <summary>The move that the player chose for his boxer, or an empty name.</summary>
    public virtual string GetEquipedPerformanceProvokeAnimationName() => "";

    public virtual void HitMove(bool asHitter)
    {
    }

    public virtual void ProcDamage(float hp, float dp)
    {
    }

    public virtual void OnFakeFunctionCall()
    {
    }
}
