namespace Game.Fight.Special.Attacks;

/// <summary>All punches, mega punches and the try to clinch, as the template "Attacks" gives them.</summary>
public sealed class AttackAttributeTable : SceneComponent
{
    static AttackAttributeTable? _instance;

    readonly Dictionary<string, AttackAttribute> _sortedID = [];
    readonly Dictionary<int, MegaPunchAttribute> _megaPunchAttributes = [];
    readonly Dictionary<string, MegaPunchAttribute> _MegaPunchById = [];
    Dictionary<string, AttackAttribute>? _sortedAnim;

    public AttackAttribute[] _table = [];
    public MegaPunchAttribute[] _megaPunchTable = [];
    public ClinchAttribute _clinchAttribute = new();

    /// <summary>One factor for each attack type, from the jab on.</summary>
    public float[] _SuperArmorHandler = [];

    /// <summary>A live table, else the one of the template, which is used as it sleeps.</summary>
    public static AttackAttributeTable? instance
    {
        get
        {
            if (_instance != null)
                return _instance;
            _instance = SceneObject.FindFirst<AttackAttributeTable>();
            if (_instance == null && (_instance = ResourceManager.Load<SceneObject>("Attacks")?.Get<AttackAttributeTable>()) != null)
                _instance.UpdateSortedID();
            return _instance;
        }
    }

    [Runtime]
    public AttackAttribute[] table
    {
        get => _table;
        set
        {
            _table = value;
            UpdateSortedID();
        }
    }

    [Runtime] public ClinchAttribute clinchAttribute { get => _clinchAttribute; set => _clinchAttribute = value; }

    public AttackAttribute? this[string id] => _sortedID.GetValueOrDefault(id);

    public void Init() => UpdateSortedID();

    /// <summary>Ids are unique; a second row of one name is an error of the content.</summary>
    public void UpdateSortedID()
    {
        _sortedID.Clear();
        _megaPunchAttributes.Clear();
        _MegaPunchById.Clear();
        foreach (var attack in _table)
            _sortedID.Add(attack._ID, attack);
        foreach (var megapunch in _megaPunchTable)
        {
            _megaPunchAttributes.Add(megapunch._SkillID, megapunch);
            _MegaPunchById.Add(megapunch._ID, megapunch);
        }

        if (_sortedAnim != null)
            return;
        _sortedAnim = [];
        foreach (var attack in _table)
            if (attack._animName.Length > 0)
                _sortedAnim.TryAdd(attack._animName, attack);
    }

    public static MegaPunchAttribute? GetMegaPunchAttribute(string megapunchId) => instance?._MegaPunchById.GetValueOrDefault(megapunchId);

    public static MegaPunchAttribute? GetMegaPunchAttribute(int skillId) => instance?._megaPunchAttributes.GetValueOrDefault(skillId);

    public static AttackAttribute? GetAttack(CommandID cmd) => GetAttack(cmd.ToString());

    public static AttackAttribute? GetAttack(string? attackName) => string.IsNullOrEmpty(attackName) ? null : instance?[attackName];

    /// <summary>Whatever is not left counts as right.</summary>
    public static AttackAttribute? GetAttack(string? skillName, SideType side) =>
        side == SideType.Invalid || string.IsNullOrEmpty(skillName) ? null : GetAttack($"{skillName}_{(side == SideType.Left ? "L" : "R")}");

    /// <summary>The same punch; none for what is struck in one way only.</summary>
    public static AttackAttribute? OfOtherHand(AttackAttribute attack) =>
        attack.ID is [.. var name, '_', 'L' or 'R'] ? GetAttack(name, attack.side == SideType.Left ? SideType.Right : SideType.Left) : null;

    public static AttackAttribute? FindAttackAttribute(string? skillName) =>
        GetAttack(skillName) ?? GetAttack(skillName, SideType.Left) ?? GetAttack(skillName, SideType.Right);

    public AttackAttribute? FindAttackByAnim(string? animName) => animName == null ? null : _sortedAnim?.GetValueOrDefault(animName);

    public AttackAttribute? Find(AttackType type, SideType side) => GetAttack(type.ToString(), side);

    protected override void Destroyed()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }
}
