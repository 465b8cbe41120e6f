namespace Game.Match.Result;

/// <summary>Who boxed: his picture, his name and where he is from.</summary>
public sealed class UIChallengerPlayerUI : SceneComponent
{
    /// <summary>Seen as long as he has chosen no picture.</summary>
    public UISprite placeholder = null!;
    public UIProfileIcon _thumbnail = null!;
    public UISprite flag = null!;
    public UILabelGradient _dispName = null!;

    /// <summary>His gold, where it is at stake.</summary>
    public UIScoringNaturalNumber? _scoring;

    /// <param name="boxer">Whom he sent into the ring; none for his main boxer.</param>
    public void Show(BasePlayerData? player, BaseCharacterData? boxer = null)
    {
        sceneObject.active = player != null;
        if (player == null)
            return;

        placeholder.SetPortrait(boxer ?? player.MainCharacterData);
        _thumbnail.Set(player.Thumnail_URL, player.MemberIDX, player.ProfileFrameIDX);
        flag.SetFlagImage(player.Country);
        _dispName.text = player.Name;
        _dispName.ApplyNickNameStyle(player.ProfileNickNameIDX);
    }
}
