namespace Game.Match.Hud;

/// <summary>One buff with its name and what it does.</summary>
public sealed class UIBuffInfoListItem : SceneComponent
{
    public UISprite _buffIcon = null!;
    public UILabel _buffName = null!, _buffDesc = null!;

    public void Set(BuffItemData buff) => Set(buff.IconName, buff.BuffName, buff.BuffDesc);

    public void Set(string icon, string name, string desc)
    {
        _buffIcon.spriteName = icon;
        _buffName.SetTextWithId(name);
        _buffDesc.SetTextWithId(desc);
    }
}
