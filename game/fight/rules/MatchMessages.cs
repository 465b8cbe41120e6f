namespace Game.Fight.Rules;

/// <summary>A number over a boxer, as the round panel is told of it.</summary>
public sealed record DamageLabel(bool isPlayer, int damage, AttackFlag flag, SkillAbilityType ability);

/// <summary>A short line for the player. Life in seconds.</summary>
public sealed record SystemMessage(string text, float lifeTime, float scale);

/// <summary>An event of a sequence that has to know who fights.</summary>
public interface IFighterEvent
{
    void SetTargets(Character? hitter, Character? target);
}

/// <summary>An event of a sequence that shows a pose of a clip.</summary>
public interface IPoseEvent
{
    string animationName { set; }
}
