namespace Game.Features.Gym.Sparring;

/// <summary>One of the two who spar, and his form.</summary>
public sealed class UISparringCorner : SceneComponent
{
    public UISprite _picture = null!;
    public UILabel _name = null!;
    public UISparringForm _form = null!;
    public UIRemainTime _time = null!;
    public SceneObject? _arrows;

    /// <summary>All that he has trained in the health club: his form is the better for it.</summary>
    public UILabelHelper? _totalGymStats;

    /// <summary>While he is in none, the forms that sparring can bring him into.</summary>
    public SceneObject _forms = null!;
    public UISprite[] _formIcons = [];

    public bool IsInForm { get; private set; }

    /// <param name="boxerId">0 for somebody of the gym.</param>
    public void Show(int boxerId, SparringBuffType side, bool canChange)
    {
        var preset = AccountDataManager.UserData?.GetPresetCharacterInfo(boxerId);
        var form = preset != null && !CommonUtil.IsExpired(preset.SPR_Buff_expired_date) ? SparringBuffSelectTable.Instance.GetSPRBuffGroup(preset.SPR_Buff_ID) : null;
        IsInForm = form != null;
        _arrows?.active = canChange;
        _totalGymStats?.DoRefresh([HealthClubManager.GetStatData(boxerId).GetTotalStatLevel()]);
        _picture.SetSprite(CharacterTable.Instance.GetSelectableCommonData(boxerId > 0 ? boxerId : SparringCharacterController.Guest)?.IconName);
        _name.text = StringTable.Instance.GetItem(boxerId > 0 ? $"Common_FACE_Name_{boxerId}" : "Scene_Sparring_Guest");
        (_form.sceneObject.active, _forms.active) = (IsInForm, !IsInForm);
        if (form != null)
        {
            _form.Show(form);

            // What he has for the other side would end with the next sparring.
            if (SPRBuffManager.SideOf(form.SPRBuffID) != side)
                _form._desc.text = StringTable.Instance.GetItem(side == SparringBuffType.Attack ? "Scene_Sparring_Defends" : "Scene_Sparring_Attacks");
        }
        _formIcons.Fill(SparringBuffSelectTable.Instance.GetSPRBuffGuideGroupTarget(side), (icon, row) => icon.SetSprite(row.ImgIcon));
        _time.sceneObject.active = IsInForm;
        if (IsInForm)
            _time.Set(preset!.SPR_Buff_expired_date);
    }
}
