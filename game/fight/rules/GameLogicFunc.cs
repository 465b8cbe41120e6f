namespace Game.Fight.Rules;

/// <summary>
/// The rules of a fight. They read the boxers and decide; what then happens is the game manager's.
/// <list type="bullet">
/// <item><c>GameLogicFunc.Attacks.cs</c>: what becomes of a punch; <c>.Guard.cs</c>: whether a guard holds</item>
/// <item><c>GameLogicFunc.Damage.cs</c> and the two beside it: how much it takes</item>
/// <item><c>GameLogicFunc.Critical.cs</c>, <c>.MegaPunch.cs</c>: chances of criticals, and the mega punch with its own</item>
/// <item><c>GameLogicFunc.Speed.cs</c>: how fast punches and evades are</item>
/// <item><c>GameLogicFunc.Recovery.cs</c>: rage, stuns, getting up</item>
/// <item><c>GameLogicFunc.Statistics.cs</c>: what the record of a match counts</item>
/// </list>
/// Chances are shares of 1 unless a name says percent. Gear and buffs mostly store thousandths or percents.
/// </summary>
public static partial class GameLogicFunc
{
    /// <summary>The parameter under which options and buffs store what holds for every punch.</summary>
    const int AllPunches = (int)SkillAttackType.All;

    /// <summary>How strong each punch is beside a hook.</summary>
    static readonly float[] DamageRateByHook = [0.221f, 1, 1.4746313f];

    public static float GetDamageRateByHook(AttackType type) => Of(DamageRateByHook, type);

    static float Constant(ConstantsType type) => (float)ConstantTable.Instance.Get(type);

    /// <summary>What a list in the order jab, hook, uppercut holds for a punch; the default for anything else.</summary>
    static T? Of<T>(T[] byPunch, AttackType type) => byPunch.ElementAtOrDefault(type - AttackType.Jab);

    static bool IsFor(int punches, AttackType type) => punches == AllPunches || punches == (int)type;

    /// <summary>Some passives also count a draw that meets them exactly.</summary>
    static bool PercentOrEqual(float chance) => chance > 0 && RandomSource.main.Range(0f, 100f) <= chance;
}
