/*
 * Adds one font asset for each entry of a font file, under the path that its folder entry gives.
 */
namespace ContentBuilder.Fonts;

/// <summary>Fonts by name, with their files.</summary>
public sealed class FontStep : IBuildStep
{
    public IReadOnlyList<string> Sources => ["fonts/*.yaml"];

    public void Build(BuildJob job)
    {
        var file = job.Source.ReadYaml();
        var folder = file["folder"] ?? throw file.Fault("the file names no 'folder' for its fonts");
        foreach (var (name, font) in file.map.Where(f => f.Key != "folder"))
        {
            var isDisplay = font["display"]?.To<bool>() ?? false;
            // Files and system names may each be left out and then give an empty array. Files are
            // asked for through the job, and the asset gets their full paths.
            var files = (font["files"]?.list ?? []).Select(f => job.Need(f.text).FullPath).ToArray();
            var families = (font["system"]?.list ?? []).Select(f => f.text).ToArray();
            job.Add<FontAsset>($"{folder.text}/{name}", writer => FontAsset.Write(writer, isDisplay, files, families));
        }
    }
}
