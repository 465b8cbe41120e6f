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

    public void Show(BasePlayerData? boxer)
    {
        sceneObject.active = boxer != null;
        if (boxer == null)
            return;

        placeholder.SetPortrait(boxer);
        _thumbnail.Set(boxer.Thumnail_URL, boxer.MemberIDX, boxer.ProfileFrameIDX);
        flag.SetFlagImage(boxer.Country);
        _dispName.text = boxer.Name;
        _dispName.ApplyNickNameStyle(boxer.ProfileNickNameIDX);
    }
}
