namespace Game.Features.Social.Invitations;

/// <summary>Asks the player to bring friends along: what each of them brings, two offers that come with them, and how long.</summary>
public sealed class UIInvitePopup : UIPopupActivity
{
    public const string NAME = "InvitePopup";

    public UIRemainTime remainTime = null!;
    public UIGrid table = null!;
    public SceneObject ToolTipObject = null!;
    public List<UILabelHelper> label_crm = [];
    public List<UISprite> Texture_crm = [];

    public override void OnCreate(Intent it)
    {
        LogManager.UserAction(LogBase.ActionName.INVITE_POPUP_OPEN);
        remainTime.Set(InviteLinkTool.Instance.expireTime);
        foreach (var reward in RewardTable.Instance.GetPackageItem((int)ConstantTable.Instance[ConstantsType.Friend_Invite_Reward_PackageID]) ?? [])
            table.transform.AttatchObject<UIInviteRewardItem>("prefabs/ui/uiitems/InviteRewardItem")?.SetUI(reward);
        table.Reposition();
        ConstantsType[] offers = [ConstantsType.Friend_Invite_Bonus1_ProductID, ConstantsType.Friend_Invite_Bonus2_ProductID];
        for (var i = 0; i < offers.Length; i++)
        {
            if (CRMProductTable.Instance.GetCRMData((int)ConstantTable.Instance[offers[i]]) is not { } row)
                continue;
            label_crm[i].DoRefresh([row.DiscountRate]);
            Texture_crm[i].SetSprite(row.Image);
        }
    }

    public void OnShareClick() => InviteLinkTool.CreateAndDisplayShortLinkAsync();

    public void OnClickTooltip() => ToolTipObject.active = !ToolTipObject.active;
}
