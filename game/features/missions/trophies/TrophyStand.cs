namespace Game.Features.Missions.Trophies;

/// <summary>A trophy in the room of the trophies: it turns when the player has won it, and is a shadow until then.</summary>
public sealed class TrophyStand : SceneComponent
{
    /// <summary>Degrees in a second.</summary>
    const float Speed = 24;

    /// <summary>Places of the trophy in the table; below 0 it is the one that was just won.</summary>
    public int place;

    /// <summary>What stands here.</summary>
    public TrophyData? Trophy { get; private set; }

    SceneObject? _shown;
    bool _isWon;

    protected override void Enabled()
    {
        _shown?.Destroy();
        var trophy = Trophy = place < 0 ? TrophyCase.Won : AchievementTable.Instance.GetTrophyDataList().ElementAtOrDefault(place);
        _isWon = trophy != null && (place < 0 || TrophyCase.Has(trophy));
        _shown = trophy == null ? null : AssetLoader.Load<SceneObject>($"prefabs/trophies/{trophy.ResourceName}{(_isWon ? "" : "_Shadow")}")?.Copy(transform, trophy.ResourceName);
    }

    protected override void EachFrame()
    {
        if (_isWon)
            transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Clock.time * Speed * MathF.PI / 180);
    }
}
