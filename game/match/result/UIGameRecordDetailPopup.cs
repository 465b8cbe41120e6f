namespace Game.Match.Result;

/// <summary>How both have boxed, punch by punch, with whoever did better marked in each line.</summary>
public sealed class UIGameRecordDetailPopup : UIPopupActivity
{
    const string NAME = "GameRecordDetailPopup";

    public static readonly IntentKey<GameResultAttribute> INTENT_KEY_RECORD_LEFT = new("LeftSideInfo");
    public static readonly IntentKey<GameResultAttribute> INTENT_KEY_RECORD_RIGHT = new("RightSideInfo");

    /// <summary>One record of both boxers.</summary>
    public sealed class Detail : SceneComponent
    {
        const string STRING_KEY_LEFT_WIN_ONEFACTOR = "Scene_EventModeFightMode_Result_Record_Color_PC_OneFactor",
            STRING_KEY_RIGHT_WIN_ONEFACTOR = "Scene_EventModeFightMode_Result_Record_Color_NPC_OneFactor",
            STRING_KEY_DRAW_ONEFACTOR = "Scene_EventModeFightMode_Result_Record_Color_Basic_OneFactor",
            STRING_KEY_LEFT_WIN_TWOFACTOR = "Scene_EventModeFightMode_Result_Record_Color_PC_TwoFactors",
            STRING_KEY_RIGHT_WIN_TWOFACTOR = "Scene_EventModeFightMode_Result_Record_Color_NPC_TwoFactors",
            STRING_KEY_DRAW_TWOFACTOR = "Scene_EventModeFightMode_Result_Record_Color_Basic_TwoFactors";

        const string SPRITE_NAME_LEFT_WIN = "compare1_blue", SPRITE_NAME_RIGHT_WIN = "compare1_red", SPRITE_NAME_DRAW = "compare1_draw";

        public UILabel LeftSideValue = null!, RightSideValue = null!;
        public ProgressBar leftBar = null!, rightBar = null!;

        /// <summary>Points at whoever did better.</summary>
        public UISprite CompareSprite = null!;

        public void Set(int left, int right)
        {
            LeftSideValue.SetTextWithId(left > right ? STRING_KEY_LEFT_WIN_ONEFACTOR : STRING_KEY_DRAW_ONEFACTOR, $"{left:N0}");
            RightSideValue.SetTextWithId(right > left ? STRING_KEY_RIGHT_WIN_ONEFACTOR : STRING_KEY_DRAW_ONEFACTOR, $"{right:N0}");
            SetSprite(left, right);
        }

        /// <summary>Successes out of tries.</summary>
        public void Set(int left, int leftTries, int right, int rightTries)
        {
            LeftSideValue.SetTextWithId(left > right ? STRING_KEY_LEFT_WIN_TWOFACTOR : STRING_KEY_DRAW_TWOFACTOR, left, leftTries);
            RightSideValue.SetTextWithId(right > left ? STRING_KEY_RIGHT_WIN_TWOFACTOR : STRING_KEY_DRAW_TWOFACTOR, right, rightTries);
            SetSprite(left, right);
        }

        /// <summary>What is left of their health, in percent: it decides where nobody was knocked out. Where both look the same, the tenths tell.</summary>
        public void SetHealth(Character left, Character right)
        {
            var (ours, theirs) = (PartsOf(left), PartsOf(right));
            var isClose = ours / 10 == theirs / 10 && ours != theirs;
            LeftSideValue.SetTextWithId(ours > theirs ? STRING_KEY_LEFT_WIN_ONEFACTOR : STRING_KEY_DRAW_ONEFACTOR, Percent(ours));
            RightSideValue.SetTextWithId(theirs > ours ? STRING_KEY_RIGHT_WIN_ONEFACTOR : STRING_KEY_DRAW_ONEFACTOR, Percent(theirs));
            SetSprite(ours, theirs);

            string Percent(int parts) => isClose ? $"{parts / 10f:0.0}%" : $"{parts / 10}%";

            static int PartsOf(Character boxer) => boxer.maxHP > 0 ? (int)(1000 * Math.Clamp(LeftOf(boxer) / boxer.maxHP, 0, 1)) : 0;

            // Without a bell nobody judges, and the line below tells with what he goes on: both speak of the same bar.
            static float LeftOf(Character boxer) => GameManager.matchType == MatchType.KNOCKOUT ? boxer.curDP : boxer.finalHP;
        }

        void SetSprite(int left, int right)
        {
            CompareSprite.spriteName = left > right ? SPRITE_NAME_LEFT_WIN : right > left ? SPRITE_NAME_RIGHT_WIN : SPRITE_NAME_DRAW;
            var most = Math.Max(1f, Math.Max(left, right));
            (leftBar.value, rightBar.value) = (left / most, right / most);
        }
    }

    /// <summary>All, jabs, hooks, uppercuts, and of the damage also mega punches.</summary>
    public Detail[] damages = [], hits = [], evades = [];

    /// <summary>Nothing to compare, nothing to show.</summary>
    public static void Show(GameResultAttribute? left, GameResultAttribute? right)
    {
        if (left != null && right != null)
            UIPopupUtil.ShowPopup(NAME, new() { { INTENT_KEY_RECORD_LEFT, left }, { INTENT_KEY_RECORD_RIGHT, right } });
    }

    /// <summary>The lines that results show themselves: what is left of both, all damage, that of mega punches, jabs, and the heavy ones.</summary>
    public static void Summarize(Detail health, Detail damage, Detail megaPunch, Detail jabs, Detail heavies)
    {
        if (GameManager.player.OrNull() is not { gameResultAttribute: { } own } player || GameManager.enemy.OrNull() is not { gameResultAttribute: { } other } enemy)
            return;

        health.SetHealth(player, enemy);
        damage.Set(Damages(own).Sum(), Damages(other).Sum());
        megaPunch.Set((int)own.megapunchAttackDamage, (int)other.megapunchAttackDamage);
        jabs.Set(own.jabSuccessCount, own.jabSuccessCount + own.jabFailuresCount, other.jabSuccessCount, other.jabSuccessCount + other.jabFailuresCount);
        heavies.Set(Heavy(own), Heavy(own) + HeavyMisses(own), Heavy(other), Heavy(other) + HeavyMisses(other));
    }

    public override void OnCreate(Intent it)
    {
        SetOnCancel(it);
        if (it.Get(INTENT_KEY_RECORD_LEFT) is not { } left || it.Get(INTENT_KEY_RECORD_RIGHT) is not { } right)
        {
            OnCancel();
            return;
        }

        var (ours, theirs) = (Damages(left), Damages(right));
        damages[0].Set(ours.Sum(), theirs.Sum());
        for (var i = 0; i < ours.Length; i++)
            damages[i + 1].Set(ours[i], theirs[i]);
        Fill(hits, Hits(left), Hits(right));
        Fill(evades, Evades(left), Evades(right));
    }

    public static int[] Damages(GameResultAttribute record) =>
        [(int)record.jabAttackDamage, (int)record.hookAttackDamage, (int)record.uppercutAttackDamage, (int)record.megapunchAttackDamage];

    static int Heavy(GameResultAttribute record) => record.hookSuccessCount + record.uppercutSuccessCount;

    static int HeavyMisses(GameResultAttribute record) => record.hookFailuresCount + record.uppercutFailuresCount;

    static void Fill(Detail[] rows, (int done, int tries)[] left, (int done, int tries)[] right)
    {
        rows[0].Set(left.Sum(one => one.done), left.Sum(one => one.tries), right.Sum(one => one.done), right.Sum(one => one.tries));
        for (var i = 0; i < left.Length; i++)
            rows[i + 1].Set(left[i].done, left[i].tries, right[i].done, right[i].tries);
    }

    static (int, int)[] Hits(GameResultAttribute record) =>
    [
        (record.jabSuccessCount, record.jabSuccessCount + record.jabFailuresCount),
        (record.hookSuccessCount, record.hookSuccessCount + record.hookFailuresCount),
        (record.uppercutSuccessCount, record.uppercutSuccessCount + record.uppercutFailuresCount),
    ];

    static (int, int)[] Evades(GameResultAttribute record) =>
        [.. Enumerable.Range(0, 3).Select(punch => (record.evadeSuccess[punch], record.evadeSuccess[punch] + record.evadeFail[punch]))];
}
