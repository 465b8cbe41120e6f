namespace Game.Features.Boxers;

/// <summary>Dresses and equips a boxer who is there already.</summary>
public sealed class CharacterApplyDataBuilder : BaseCharacterBuilder<CharacterApplyDataBuilder>
{
    public CharacterApplyDataBuilder Build(Character? boxer)
    {
        if (boxer.OrNull() is not { } one)
            return this;

        if (_parentTransform != null)
        {
            one.transform.SetParent(_parentTransform, keepWorld: false);
            (one.transform.localPosition, one.transform.localRotation) = (Vector3.Zero, Quaternion.Identity);
        }
        if (_gameObjectName.Length > 0)
            one.sceneObject.name = _gameObjectName;

        if (_isSilhouette)
        {
            one.SetReplayMaxHP(1_000_000);
            EquipSilhouetteItemData(one);
        }
        else if (_costumes != null || !CharacterBuildUtility.IsSilhouette(one))
        {
            EquipmentItemBuild(one);
        }
        SetOptionData(one);
        return this;
    }

    /// <summary>Clothes only.</summary>
    public CharacterApplyDataBuilder EquipmentItemBuild(Character boxer)
    {
        EquipItemData(boxer);
        EquipAddOneItemData(boxer);
        return this;
    }

    /// <summary>Without costumes he only changes his gloves, and keeps these too when he is told of no others.</summary>
    protected override void EquipItemData(Character boxer)
    {
        if (_costumes == null && _mainGlove == null && _equipGears == null && _gloveCostumeID == 0)
            return;

        var body = _costumes == null ? null : CharacterBuildUtility.GetBodyData(_costumes, _faceID);
        if (_costumes != null && body == null)
            return;

        var look = CharacterBuildUtility.GetClothesAssetNames(body, _costumes) ?? [];
        if (body != null)
            look[CostumeType.FACE] = body.FaceAssetName;
        look[CostumeType.GLOVES] = GlovePart();
        Wear(boxer, look, body == null ? boxer.GetPartsNames() : null, body?.BodyShapeName ?? boxer.BodyShape);
    }
}
