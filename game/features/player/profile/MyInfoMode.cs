namespace Game.Features.Player.Profile;

/// <summary>The player looks at his boxer from the side.</summary>
[Mode(GameType.MyInfo)]
public sealed class MyInfoMode : ScreenMode
{
    const float SideAngle = 314.7584f;

    static readonly Vector3 SidePlace = new(6.9f, 0, 4.36f);

    public override void Initialization()
    {
        if (GameManager.player.OrNull() is not { } boxer)
            return;

        boxer.transform.localPosition = SidePlace;
        boxer.transform.localAngles = new(0, SideAngle, 0);
    }

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        Initialization();
    }
}
