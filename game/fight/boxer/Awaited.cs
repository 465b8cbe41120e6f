// What boxers ask of their neighbours and what has not landed yet. Whoever lands a type or a method deletes its line here.

namespace Game.Fight.Skills
{
    public partial class BotSkillSystem(Character boxer) : CharacterComponent(boxer);
}
