namespace Game.Features.Story.Map;

/// <summary>A list of pictures, each with its line, and what there is to say of all of them.</summary>
public sealed class UICommonImageListPopup : UIPopupActivity
{
    public UILabel _contentsLabel = null!;

    public override void OnCreate(Intent it)
    {
        _contentsLabel.text = it.Get(CONTENTS);
        foreach (var seal in sceneObject.AllBelow<UIGrade>(hiddenToo: true))
            if (seal.transform.parent?.sceneObject.name is { } grade)
                seal.Set(grade, grade);
    }
}
