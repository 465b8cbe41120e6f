namespace Velmora.UI;

/// <summary>When the next point of energy comes. A point that is due is fetched from the server, which alone knows of it.</summary>
public sealed class UIHpCondition : SceneComponent
{
    /// <summary>Seconds between two looks, and between two questions: what the server knows by then, it has told.</summary>
    const float Period = 0.5f, Pause = 10;

    (bool IsFull, TimeSpan Left)? _shown;
    bool _isAsking;

    public UILabel _timerLabel = null!;

    protected override void Enabled()
    {
        (_isAsking, _shown) = (false, null);
        CancelCalls();
        CallEvery(nameof(UpdateConditions), 0, Period);
    }

    protected override void Disabled() => CancelCalls();

    void UpdateConditions()
    {
        if (GameManager.rounding || AccountDataManager.ConfigData is not { } account)
            return;

        var left = account.IsFullStamina ? TimeSpan.Zero : TimeSpan.FromSeconds(Math.Max(0, Math.Ceiling(account.StaminaChargeRemain.TotalSeconds)));
        if (_shown != (account.IsFullStamina, left))
        {
            _shown = (account.IsFullStamina, left);
            _timerLabel.text = account.IsFullStamina
                ? StringTable.Instance.GetItem("TopMenu_StaminaMax_Color")
                : StringTable.Instance.Format("TopMenu_StaminaChargeTime_Color", left.Minutes, left.Seconds);
        }

        if (!account.IsFullStamina && account.StaminaChargeRemain <= TimeSpan.Zero && !_isAsking)
        {
            _isAsking = true;
            UserDataService.RequestDownloadUserData(_ => CallLater(nameof(AskAgain), Pause));
        }
    }

    void AskAgain() => _isAsking = false;
}
