namespace Game.Features.Boxers;

/// <summary>Makes a new boxer.</summary>
public sealed class CharacterCreateBuilder : BaseCharacterBuilder<CharacterCreateBuilder>
{
    /// <summary>Skeleton, clips, graph and body of every boxer.</summary>
    public const string TemplatePath = "prefabs/boxer/Fighter";

    Character? _targetCharacter;
    Action<Character>? _onBuildSuccess;

    public void Build(Action<Character> onSuccess)
    {
        _onBuildSuccess = onSuccess;
        Build();
    }

    public void Build(Action<Character, int> onSuccess, int index) => Build(boxer => onSuccess(boxer, index));

    public void Build()
    {
        if (ResourceManager.LoadPrefab(TemplatePath)?.Copy(_parentTransform, _gameObjectName.Length > 0 ? _gameObjectName : "Player") is not { } node
            || node.Get<Character>() is not { } boxer)
            return;

        _targetCharacter = boxer;
        Arrivals.Expect(node);
        (node.transform.localPosition, node.transform.localRotation) = (Vector3.Zero, Quaternion.Identity);
        boxer.Init();
        boxer.Reset();
        if (_isSilhouette)
        {
            EquipSilhouetteItemData(boxer);
        }
        else
        {
            EquipItemData(boxer);
            EquipAddOneItemData(boxer);
        }
        SetOptionData(boxer);
        boxer.Preload(null);
        CharacterBuildUtility.instance.BuildCharacter_Async(this);
    }

    /// <summary>Tells who ordered the boxer, once.</summary>
    public bool IsDone()
    {
        if (_targetCharacter is not { isDone: true } boxer)
            return false;

        Arrivals.Welcome(boxer.sceneObject);
        boxer.sceneObject.active = true;
        var onSuccess = _onBuildSuccess;
        _onBuildSuccess = null;
        onSuccess?.Invoke(boxer);
        return true;
    }

    public override void Reset()
    {
        base.Reset();
        (_targetCharacter, _onBuildSuccess) = (null, null);
    }

    protected override void EquipItemData(Character boxer)
    {
        if (CharacterBuildUtility.GetBodyData(_costumes, _faceID) is not { } body
            || CharacterBuildUtility.GetClothesAssetNames(body, _costumes) is not { } look || GlovePart() is not { Length: > 0 } gloves)
            return;

        (look[CostumeType.FACE], look[CostumeType.GLOVES]) = (body.FaceAssetName, gloves);
        Wear(boxer, look, null, body.BodyShapeName);
    }
}
