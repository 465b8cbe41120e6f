namespace Game.App;

/// <summary>Where the boxers stand, and how hits push them and shake the device.</summary>
public partial class GameManager
{
    static readonly Dictionary<Character, (Vector3 position, Quaternion rotation)> restorePositions = [];

    /// <summary>Both boxers face each other over the middle of the ring.</summary>
    public static void ResetPosition()
    {
        Place(player, 1, 180);
        Place(enemy, -1, 0);
        Face(enemy, player);
        Face(player, enemy);
        if (GameCamera.available)
        {
            (GameCamera.instance.enabled, GameCamera.instance.isFollowing) = (true, true);
            GameCamera.instance.Reset();
        }
        BoxerRecords.Add(NewReplayEventType.ResetPosition);
    }

    public static void BackupPositions()
    {
        foreach (var boxer in Boxers())
            restorePositions[boxer] = (boxer.transform.localPosition, boxer.transform.localRotation);
        BoxerRecords.Add(NewReplayEventType.BackupPositions);
    }

    public static void RestorePositions()
    {
        foreach (var (boxer, place) in restorePositions)
            (boxer.transform.localPosition, boxer.transform.localRotation) = place;
        restorePositions.Clear();
        BoxerRecords.Add(NewReplayEventType.RestorePositions);
    }

    /// <summary>A hit pushes both, unless the ropes hold one of them or they move already.</summary>
    public static void HitMove(Character? target)
    {
        if (target == null || GetOpponent(target).OrNull() is not { } hitter || Boxers().Any(boxer => boxer.wasRingCollision || boxer.isHitMoving))
            return;

        hitter.HitMove(true);
        target.HitMove(false);
    }

    public static void BaseVibrate(float seconds)
    {
        if (seconds >= 0.01f && Options.vibration)
            QuorinsNative.Vibrate((long)(seconds * 1000));
    }

    public static void GameVibrate(float seconds)
    {
        if (canVibrate && !autoMode)
            BaseVibrate(seconds);
    }

    /// <summary>A knock-down is felt even while the computer plays.</summary>
    public static void DownVibrate()
    {
        if (canVibrate)
            BaseVibrate(WasSkill ? Constants.instance.skillDownVibrateSeconds : Constants.instance.downVibrateSeconds);
    }

    public static void CounterVibrate() =>
        GameVibrate(WasSkill ? Constants.instance.skillCounterVibrateSeconds : Constants.instance.counterVibrateSeconds);

    public static void NotificationVibrate() => BaseVibrate(Constants.instance.notificationVibrateSeconds);

    static bool canVibrate => curGameMode?.useVibrateInGame ?? true;

    /// <summary>Whether the boxer who struck used a skill.</summary>
    static bool WasSkill => (player is { curState: BoxerState.Hit } ? enemy : player).OrNull()?.skillSystem?.lastUseSkill != null;

    static void Place(Character? boxer, float side, float angle)
    {
        if (boxer == null)
            return;

        boxer.Put(new(0, 0, side * Constants.instance.DistanceBoxers / 2));
        (boxer.transform.localAngles, boxer.transform.localScale) = (new(0, angle, 0), Vector3.One);
        if (boxer.sceneObject.Get<SolidBody>() is { } body)
            body.velocity = Vector3.Zero;
    }

    static void Face(Character? boxer, Character? other)
    {
        if (boxer != null && other != null)
            boxer.transform.LookAt(other.transform.position with { Y = boxer.transform.position.Y });
    }
}
