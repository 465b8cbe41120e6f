// What boxers ask of their neighbours and what has not landed yet. Whoever lands a type or a method deletes its line here.

namespace Game.Fight.Skills
{
    public partial class BotSkillSystem(Character boxer) : CharacterComponent(boxer);
}

namespace Game.Fight.Special
{
    public partial class SuperComboSystem(Character boxer) : CharacterComponent(boxer)
    {
        public bool IsGuardHoldReleased { get; set; }
        public bool IsOnHit { get; set; }
        public SuperComboSkillData? equippedSuperComboData => null;
        public int currentBioGearLevel => 0;
        public void RefreshComboQueue(bool byHit) { }
        public float GetSkillAbilityValue(SkillAbilityType type) => 0;
    }
}
