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
    }
}

namespace Game.Fight.Rules
{
    public static partial class GameLogicFunc
    {
        public static bool CheckClinchBlock(Character held) => false;
        public static float CalcRageGauge(AttackResult result, Character target) => 0;
        public static float CalcRageDuration() => 5;
        public static float CalcAddHealth(Character target, float hpRecovery) => hpRecovery;
        public static class Damage
        {
            public static int CalcDisplayDamage(float dp, float damage) => (int)damage;
        }
        public static float CalcGroggyHitDelayRatio(AttackType attackType) => 1;
        public static float CalcGroggyRecovery() => 0.1f;
        public static float CalcClinchReducedTime() => 0.2f;
        public static float CalcGuardRecoveryDP(Character target) => 0;
        public static float CalcHealthDeducationAmount(Character target, float curHP, float hpDeducationRatio) => 0;
        public static int CalcNecessaryRecoveryPoint(Character target) => 100;
        public static void CalcCurrentRecoveryPoint(ref float currentRecoveryPoint, float deductionElapsedTime, float necessaryRecoveryPoint) { }
        public static float CalcDownRecoveryOneTabPoint(float oneTabElapsedTime, int touchCount) => 30;
        public static float CalcImmediatelyDownRecoveryHp(float downHp, Character target) => downHp;
        public static float CalcAttackSpeed(AttackAttribute? attack) => 1;
        public static float CalcAttackSpeed(
            AttackAttribute attack, Character target, float staminaGauge, float speedDown, float bodyTypeSpeed, Character opponent) => 1;
        public static float CalcAttackeSpeedDown(float evadeSpeed, Character player) => evadeSpeed * 0.01f;
        public static float CalcHitBeginTime(AttackAttribute attack, float attackSpeed) => attack.hitBeginTime;
        public static float CalcHitEndTime(
            AttackAttribute attack, Character target, float hitBegin, bool penalty, Character opponent, float? kHitCancelHandler = null) => hitBegin + 0.1f;
        public static float CalcAttackDuration(AttackAttribute attack, float hitBeginTime) => attack.duration;
        public static float CalcWeavingSpeed(Character target, Character oppenet, float stamina) => 1;

        public static partial class Option
        {
            public static float CalcRageIncreaseOnGuard(float optionValue) => 0;
            public static float CalcRageIncreaseOnEvadeMegaPunch(float optionValue) => 0;
            public static float CalcDamageRecoveryOnClinch(Character target) => 0;
        }
    }

    public partial class InputManager
    {
        public static bool IsCharControlInputActivation => true;
    }
}

namespace Game.App
{
    public partial class GameManager
    {
        public static void OnPlayerCommand(Character target, CommandID command) { }
        public static void OnHitDown() { }
        public static void ProcAttackResult(Character hitter) { }
        public static void OnAttackBegin(Character hitter) { }
        public static void OnAttackEnd(Character hitter) { }
        public static void OnRage(Character? sender) { }
        public static void OnRageEnd(Character? sender) { }
        public static void OnClinchBegin(Character performer) { }
        public static void OnClinchHit(Character performer) { }
        public static void OnClinchEnd(Character performer, bool isComplete) { }
        public static void OnReplayListener(Character target, ACTION_TYPE action, string param) { }
        public static void OnStatListener(Character target, float[] stats) { }
        public static void OnSkillListener(Character target, SideType sideType, int skill_ID) { }
        public static void OnAttackListener(Character target, string param) { }
        public static void OnWakeUpListener(Character target, bool immediately, bool vipExecute) { }
    }
}
