namespace Game.Features.Matches.Rival;

/// <summary>Asks once more: new gear counts only from the next cycle on.</summary>
public sealed class UIRivalGameReadyCharacterRecheckGuidePopup : UIPopupActivity
{
    public static readonly IntentKey<List<int>> SAVE_CHARACTER_ID_LIST = new();
    public static readonly IntentKey<Action<bool>> ON_CHARACTER_SAVE = new();

    public const string POPUP_NAME = "RivalGameReadyCharacterRecheckGuidePopup";

    List<int> _characterIDList = [];
    Action<bool>? _saveCallback;

    public override void OnCreate(Intent it) => (_characterIDList, _saveCallback) = (it.Get(SAVE_CHARACTER_ID_LIST) ?? [], it.Get(ON_CHARACTER_SAVE));

    public void OnClickSave() => RivalLeagueManager.Instance.SendRivalMatchCharactersSave(_characterIDList, isSuccess => _saveCallback?.Invoke(isSuccess));
}
