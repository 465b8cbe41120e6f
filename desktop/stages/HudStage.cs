using Engine;

namespace Desktop;

/// <summary>What lies over the ring, in every state that a match brings. The right arrow goes on to the next one.</summary>
public sealed class HudStage : IStage
{
    public static int MomentCount => Moments.All.Length;

    public string Name => "hud";

    public void Open()
    {
        StageTables.Load();
        ContainerLoader.ReadAll();
        Scenes.Load("main", LoadMode.Add);
        foreach (var template in new[] { "Ring", "Hall", "Light" })
            Dummy.Load("prefabs/ring/" + template).Copy();
        new SceneObject("Moments").Add<Moments>();
    }

    /// <summary>Nobody fights here: the boxers keep the values that the moment gives them.</summary>
    [Mode(GameType.ArcadeFightMode)]
    sealed class Still : FightMode
    {
        public override Rules.Match.MatchType matchType => Rules.Match.MatchType.ARCADE;

        public override bool CanAutoMode() => true;

        protected override void RequestGameResult()
        {
        }
    }

    sealed class Moments : SceneComponent
    {
        static readonly int[] _buffs = [30116, 30117, 30120], _debuffs = [30002, 30003];

        int _place = -1;

        static Character Player => GameManager.player!;

        static Character Enemy => GameManager.enemy!;

        internal static Action[] All => [Exchange, Armour, Confused, Dazed, PlayerDown, EnemyDown, Break, Words, Pause];

        protected override void Started()
        {
            GameManager.instance.Init();
            _ = AdManager.instance;     // looks for films
            var mode = new SceneObject("Still").Add<Still>();
            GameModeManager.instance._gameModes = [mode];
            GameModeManager.instance.Change(mode.ModeId);
            GameCamera.instance.targetCamera!.sceneObject.active = true;
            Dress(Player, Owner(1001, "Jonas Tarrow", "NO"));
            Dress(Enemy, Owner(1006, "Dez Kolani", "BR"));
            foreach (var boxer in new[] { Player, Enemy })
                boxer.skillSystem!.AddSkill(eSkillGroup.Default, new() { Skill_ID = 901 });
            Next();
        }

        protected override void EachFrame()
        {
            if (Keyboard.Down(Key.Right))
                Next();
        }

        void Next()
        {
            UIPopupManager.instance.CloseAllPopup();
            GameManager.ForceResume();
            GameManager.breakTimeSystem!.End();
            UIPanelManager.instance.Hide();
            GameManager.ResetForMatch();
            foreach (var boxer in new[] { Player, Enemy })
                boxer.skillSystem!.RemoveBuffAll();
            GameManager.ResetCharacter();
            GameManager.ResetPosition();
            GameManager.currentRoundCount = 1;
            GameManager.roundSystem!.RoundStart(47);
            GameManager.playing = true;
            Tell(hud => hud.RefreshNewRound());
            Tell(hud => hud.OnRoundStart());
            _place = (_place + 1) % All.Length;
            All[_place]();
        }

        static void Exchange()
        {
            (Player.curHP, Player.curDP) = (Player.maxHP * 0.85f, Player.maxHP * 0.7f);
            (Enemy.curHP, Enemy.curDP, Enemy.curShield) = (Enemy.maxHP * 0.66f, Enemy.maxHP * 0.42f, Enemy.maxHP * 0.33f);
            Player.ProcForceGauge(1);
            Enemy.ProcForceGauge(0.46f);
            SuperComboManager.instance.ActivateSuperComboSystem(Player, 1, 1);
            Player.SuperComboSystem!.CheckSequentialInputCombo(CommandID.Jab_L, "");
            Player.staminaSystem!.StaminaConsume(0.36f, byOther: false);
            Enemy.staminaSystem!.StaminaConsume(0.83f, byOther: false);
            foreach (var id in _buffs)
                Player.skillSystem!.AddBuff(SkillTable.Instance.GetBuffItemData(id), 5);
            foreach (var id in _debuffs)
                Enemy.skillSystem!.AddBuff(SkillTable.Instance.GetBuffItemData(id), 5);
            Tell(hud => hud.OnMegaPunchButtonEnable(true));
            Tell(hud => hud.OnClinchButtonEnable(true));
            Tell(hud => hud.ShowDamageLabel(isPlayer: false, 386, AttackFlag.Critical, SkillAbilityType.NONE));
        }

        static void Armour()
        {
            (Player.curHP, Player.curDP) = (Player.maxHP * 0.5f, Player.maxHP * 0.2f);
            SuperComboManager.instance.ActivateSuperComboSystem(Player, 3, 1);
            Player.staminaSystem!.StaminaConsume(0.88f, byOther: false);
            Enemy.ProcForceGauge(1);
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnSuperArmorOnOff(Enemy, true, true));
        }

        static void Confused() => Player.skillSystem!.AddBuff(SkillTable.Instance.GetBuffItemData(30004), 5);

        /// <summary>He has fought for a while against it.</summary>
        static void Dazed()
        {
            Player.Groggy();
            for (var touches = 0; touches < 8; touches++)
                Player.RecoveryGroggy();
        }

        static void PlayerDown()
        {
            Player.curDP = 0;
            Tell(hud => hud.OnPlayerDownRecoveryStart());
            Tell(hud => hud.OnDownRecoveryPointChange(64f));
        }

        static void EnemyDown() => InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnDownReocveryStart(Enemy));

        static void Break() => GameManager.breakTimeSystem!.Start();

        static void Words()
        {
            GameManager.breakTimeSystem!.Start();
            GameManager.breakTimeSystem.OnPlayerChose();
        }

        static void Pause() => Tell(hud => hud.OnPause());

        static void Tell(Action<UIRoundPanel> call) => UIPanelManager.instance.TellCurrent(call);

        static BasePlayerData Owner(int id, string name, string country)
        {
            var stats = new StatData();
            for (var type = StatType.POWER_JAB; type <= StatType.RECOVERY; type++)
                stats.UpdateStat(type, 10, 0);
            return new BasePlayerDataBuilder(new MatchUserProfile
            {
                UserName = name, Country = country, StatData = stats, Character_preset_data = new() { Character_id = id, Main = true },
                Costumes = CharacterBuildUtility.GetDefaultCostumes(id),
            }).Build()!;
        }

        static void Dress(Character boxer, BasePlayerData owner)
        {
            new CharacterApplyDataBuilder().SetPlayerData(owner).Build(boxer);
            boxer.OnAttachEvent();
        }
    }
}
