namespace Server;

/// <summary>Which boxer leads and which one defends.</summary>
public sealed class ChosenBoxers : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestSelectMainCharacter, request => Choose(request, (preset, chosen) => preset.Main = chosen, role: 0));
        table.On(ZRServiceAddress.url_requestSelectDefenseCharacter, request => Choose(request, (preset, chosen) => preset.def = chosen, role: 1));
    }

    static void Choose(Request request, Action<PresetChacterInfo, bool> mark, int role)
    {
        var id = request.Get<int>("CHARACTER_ID");
        var presets = request.Account.Change<Boxers>().Presets;
        request.Require(presets.Exists(preset => preset.Character_id == id), "The player has no such boxer");

        presets.ForEach(preset => mark(preset, preset.Character_id == id));
        request.Tell("PRESET_CHARACTER_DATA", presets);
        request.Account.Did(Deed.ChangeBoxer, detail: role);
    }
}
