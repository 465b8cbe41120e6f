namespace Game.UI.Widgets.Buttons;

/// <summary>Makes a sound when its node is touched or shown, or when somebody asks. In templates: <c>sound: Global_UI_Button_Press</c>.</summary>
[Named("sound")]
public sealed class UIPlaySoundToolkit : SceneComponent, IChecked
{
    public enum Trigger
    {
        OnClick = 0,
        OnMouseOver = 1,
        OnMouseOut = 2,
        OnPress = 3,
        OnRelease = 4,
        OnEnable = 5,

        /// <summary>Only <see cref="Execute"/> does it.</summary>
        Custom = 6,
    }

    public enum Controll
    {
        Play = 0,
        Stop = 1,
        Pause = 2,
        Resume = 3,
    }

    bool mIsOver;

    [Chief] public string audioName = "";
    public Trigger trigger;
    public Controll controll;

    /// <summary>Music is not touched from here.</summary>
    public bool isMusic;
    public bool SkipOnPlaying;

    /// <summary>Seconds.</summary>
    public float delay;

    IEnumerable<string> IChecked.Faults() => SoundNames.Faults(audioName);

    public void DoControll()
    {
        if (!Sounds.isReady)
            return;
        if (delay > 0)
            CallLater(nameof(Execute), delay);
        else
            Execute();
    }

    public void Execute()
    {
        if (isMusic)
            return;
        switch (controll)
        {
            case Controll.Play when audioName.Length > 0 && !(SkipOnPlaying && Sounds.IsPlaying(audioName)):
                Sounds.Play(audioName);
                break;
            case Controll.Stop:
                Sounds.StopAll();
                break;
            case Controll.Pause:
                Sounds.PauseAll();
                break;
            case Controll.Resume:
                Sounds.ResumeAll();
                break;
        }
    }

    protected override void Enabled() => React(Trigger.OnEnable);

    void OnClick() => React(Trigger.OnClick);

    void OnPress(bool isPressed)
    {
        if (trigger == Trigger.OnPress && mIsOver == isPressed)
            return;
        if (trigger == Trigger.OnPress)
            mIsOver = isPressed;
        React(isPressed ? Trigger.OnPress : Trigger.OnRelease);
    }

    void OnHover(bool isOver)
    {
        if (trigger == Trigger.OnMouseOver && mIsOver == isOver)
            return;
        if (trigger == Trigger.OnMouseOver)
            mIsOver = isOver;
        React(isOver ? Trigger.OnMouseOver : Trigger.OnMouseOut);
    }

    void React(Trigger happened)
    {
        if (enabled && trigger == happened)
            DoControll();
    }
}
