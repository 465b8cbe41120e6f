namespace Velmora.UI;

/// <summary>
/// The game's button. Disabled it looks, reads and sounds different, and answers a click with a toast that says why. Only one
/// click counts in a frame, none while the scene changes, and none for a price that nobody can have seen yet, or has just paid.
/// </summary>
[Named("button", styled = true)]
public sealed partial class UICustomButton : PushButton, IBackupable
{
    /// <summary>How the button looked and sounded when it could be pressed.</summary>
    public sealed class BackupData : IBackup
    {
        public ButtonStyle style = null!;
        public string audioClick = "";
        public Dictionary<Widget, Color> disabled = [];
    }

    static int lastClickTime = -1;

    BackupData? backup;
    List<Widget> mDisableTargets = [];
    UIPlaySoundToolkit? audioClick;

    [Bound] UILabelHelper? _buttonLabelHelper = null;
    [Bound] string _disableButtonStringId = "", _enableButtonStringId = "";
    string _enableButtonStringIdBackup = "", _disableText = "";

    /// <summary>What lies on it and below is greyed too.</summary>
    public SceneObject? disableTarget;

    /// <summary>Key of the toast that a click brings while it is disabled.</summary>
    public string disableStringId = "";

    /// <summary>Of what lies on it while it is disabled; none: as all others.</summary>
    public Color? disabledFont;

    public EventList onPress = new(), onRelease = new(), onDisabledClick = new();

    /// <summary>Name of the style that it has.</summary>
    public string Key { get; set; } = "";

    /// <summary>It can be pressed from now on, or no longer; its colours have changed.</summary>
    public event Action? Switched;

    /// <summary>It keeps its colours while it is disabled.</summary>
    public bool dontChangeColor { get; set; }

    [Runtime]
    public override bool isEnabled
    {
        get => enabled;
        set
        {
            if (enabled != value)
            {
                // Before the first change it must know how it looks enabled.
                SetState(state, instant: true);
                enabled = value;
                ChangeLook(value);
                Switched?.Invoke();
            }
            SetState(value || disabledSprite.Length == 0 ? ButtonState.Normal : ButtonState.Disabled, instant: true);
        }
    }

    /// <summary>Frames and seconds are counted anew when the engine starts again.</summary>
    internal static void ForgetLastClick() => (lastClickTime, _uncoveredAt) = (-1, double.NegativeInfinity);

    public void SetDisable(string text)
    {
        _disableText = text;
        isEnabled = false;
    }

    /// <summary>Caption while it is disabled.</summary>
    public void SetDisableStringId(string stringId) => _disableButtonStringId = stringId;

    public void SetEnableStringId(string stringId)
    {
        _enableButtonStringIdBackup = stringId;
        if (isEnabled)
            Caption?.SetTextWithId(stringId);
    }

    public void SetDisableToastStringID(string stringId) => disableStringId = stringId;

    public void SetDisableToastStringID(Enum stringId) => disableStringId = stringId.ToString();

    public void SetDisableToastText(string text) => _disableText = text;

    /// <summary>Whoever presses it while it is disabled learns why.</summary>
    [Runtime] public bool saysWhyNot => onDisabledClick.count > 0 || WhyNot.Length > 0;

    string WhyNot => _disableText.Length > 0 ? _disableText : StringTable.Instance.TryGetItem(disableStringId, out var text) ? text : "";

    public IBackup Backup() => backup ??= new()
    {
        style = ButtonStyleController.Instance.Get(Key) ?? ButtonStyleController.GetCustomStyle(this),
        audioClick = audioClick?.audioName ?? "",
        disabled = mDisableTargets.ToDictionary(w => w, w => w.color),
    };

    public void Restore(IBackup? saved)
    {
        if (saved is not BackupData data)
            return;
        if (data.audioClick.Length > 0)
            audioClick?.audioName = data.audioClick;
        if (dontChangeColor)
            return;
        if (!ShowsStatesAsPictures)
            data.style.Apply(this);
        ButtonStyle.ChangeChildWidgets(mDisableTargets, data.disabled);
    }

    protected override void Created()
    {
        base.Created();
        audioClick = sceneObject.AllOn<UIPlaySoundToolkit>().Find(s => s.trigger == UIPlaySoundToolkit.Trigger.OnClick);
        if (Caption is { } caption)
        {
            if (_enableButtonStringId.Length > 0)
                caption.SetTextWithId(_enableButtonStringId);
            _enableButtonStringIdBackup = caption.StringId;
        }
        if (enabled)
            return;
        enabled = true;
        isEnabled = false;
    }

    protected override void OnInit()
    {
        base.OnInit();
        var own = (tweenTarget ?? sceneObject).Get<Widget>();
        mDisableTargets = disableTarget?.AllBelow<Widget>(hiddenToo: true).FindAll(w => w != own) ?? [];
        backup = null;
        Backup();
    }

    protected override void OnPress(bool isPressed)
    {
        if (isPressed)
            _pressedAt = Clock.realTime;
        (isPressed ? onPress : onRelease).Run();
        if (isEnabled || disabledSprite.Length == 0)
            SetState(isPressed ? ButtonState.Pressed : IsUnderMouse ? ButtonState.Hover : ButtonState.Normal, instant: isPressed);
    }

    protected override void OnClick()
    {
        var pressedAt = _pressedAt;
        _pressedAt = double.PositiveInfinity;
        if (GameManager.sceneManager is { isDone: false } || current != null || lastClickTime == Clock.frame || isEnabled && (IsLeftOver || IsNewAt(pressedAt)))
            return;

        current = this;
        try
        {
            if (isEnabled)
            {
                // Its window may close before it asks for anything.
                seen = Prices is { Count: > 0 } own ? own : sceneObject.GetAbove<UIPopupActivity>()?.asksFor ?? [];
                _clickedAt = Clock.realTime;
                onClick.Run();
            }
            else
                SayWhyNot();
        }
        finally
        {
            (current, seen) = (null, []);
            lastClickTime = Clock.frame;
        }
    }

    UILabelHelper? Caption => _buttonLabelHelper ??= sceneObject.GetBelow<UILabelHelper>(hiddenToo: true);

    static bool IsOver(SceneObject node) => TouchDispatcher.hovered is { } under && ReferenceEquals(under, node);

    bool IsUnderMouse => TouchDispatcher.scheme != InputScheme.Touch && IsOver(sceneObject);

    /// <summary>A colour would tint the picture that already shows the state.</summary>
    bool ShowsStatesAsPictures => disabledSprite.Length > 0;

    void SayWhyNot()
    {
        onDisabledClick.Run();
        if (WhyNot is { Length: > 0 } why)
            Toast.Create(why, Toast.eBgColorType.Gray).Show();
    }

    void ChangeLook(bool enable)
    {
        if (enable)
            Restore(backup);
        else
        {
            Backup();
            var style = ButtonStyleController.Instance.disableStyle;
            if (!dontChangeColor)
            {
                if (!ShowsStatesAsPictures)
                    style.Apply(this);
                ButtonStyle.ChangeChildrenOfDisableTarget(mDisableTargets, disabledFont ?? style.fontColor);
            }
            audioClick?.audioName = style.audioClick;
        }

        // One that stands there already keeps its numbers.
        var caption = enable ? _enableButtonStringIdBackup : _disableButtonStringId;
        if (!string.IsNullOrWhiteSpace(caption) && Caption is { } text && text.StringId != caption)
            text.SetTextWithId(caption);
    }
}
