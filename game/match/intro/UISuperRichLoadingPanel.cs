namespace Game.Match.Intro;

/// <summary>While a match against another player loads: his house, his car and his servant, and what he says to everybody.</summary>
public sealed class UISuperRichLoadingPanel : UIInGameLoadingPanel
{
    public UILabel _houseName = null!, _trophies = null!, _greeting = null!;
    public UISprite _house = null!, _car = null!, _servant = null!;

    /// <summary>Him at home, over the picture that everybody has of such a house.</summary>
    public UITexture _home = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        var opponent = GameManager.searchedPlayerData;
        var house = SuperRichManager.GetShown(opponent?.SuperRichSlotData, eSuperRichType.HOUSE);
        _houseName.text = StringTable.Instance.GetItem(house?.Name ?? "");
        _house.SetSprite(house?.Image);
        // Friends fight for nothing, so their points say nothing here.
        _trophies.text = opponent == null || GameManager.curSceneName == $"{GameSceneType.FriendlyMatchFightMode}" ? "-" : $"{opponent.LeaderScore:N0}";
        _greeting.text = opponent?.Reply ?? "";
        Show(_car, eSuperRichType.VEHICLE);
        Show(_servant, eSuperRichType.STAFF);
        _home.enabled = false;
        if (opponent != null)
            _home.sceneObject.Get<SuperRichHomePicture>()!.CaptureScreen(opponent, 2 * _home.width, 2 * _home.height, ShowHome);

        void Show(UISprite picture, eSuperRichType type)
        {
            var item = SuperRichManager.GetShown(opponent?.SuperRichSlotData, type);
            picture.sceneObject.active = item is { IsActive: true };
            picture.SetSprite(item?.Image);
        }
    }

    public override void OnExit()
    {
        _home.mainTexture = null;
        SoundManager.OnSuperRichLoadingPanelExit();
        base.OnExit();
    }

    void ShowHome(Texture picture) => (_home.mainTexture, _home.enabled) = (picture, true);
}
