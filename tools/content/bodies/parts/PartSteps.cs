using System.Collections.Concurrent;
using System.Numerics;
using ContentBuilder.Look;

namespace ContentBuilder.Bodies.Parts;

/// <summary>Everything that is modelled on the boxers' skeleton.</summary>
public abstract class PartStep : IBuildStep
{
    public virtual IReadOnlyList<string> Sources => [];
    public IReadOnlyList<string> Code => ["tools/content/bodies/rig", "tools/content/bodies/shaping", "engine/raylib/textures"];

    public abstract void Build(BuildJob job);

    private protected static void Add(BuildJob job, string path, BodyModel model, params Surface[] surfaces) =>
        job.Add<Mesh>(path, MeshMaker.Skinned(path, model.Body, surfaces).Write);
}

/// <summary>What depends on the build: skin, trunks, shirts and the plates of a belt.</summary>
public sealed class BuildsStep : PartStep
{
    public override void Build(BuildJob job) => Parallel.ForEach(BodyType.All, type =>
    {
        var model = new BodyModel(type);
        var (vest, shirt) = (Kit.Shirt(type, sleeves: false), Kit.Shirt(type, sleeves: true));
        var folder = $"meshes/boxer/{type.Name}";
        Add(job, $"{folder}/Bare", model, model.BodySkin());
        Add(job, $"{folder}/UnderVest", model, model.BodySkin(vest));
        Add(job, $"{folder}/UnderShirt", model, model.BodySkin(shirt));
        Add(job, $"{folder}/Vest", model, model.Wrap(vest, 0.13f).Paint(Vector3.One, 0.15f, Tint.Main));
        Add(job, $"{folder}/Shirt", model, model.Wrap(shirt, 0.13f).Paint(Vector3.One, 0.15f, Tint.Main));
        Add(job, $"{folder}/Shorts", model, model.Wrap(Kit.Shorts(type), 0.15f).Paint(Vector3.One, 0.3f, Tint.Main),
            model.Wrap(Kit.Waistband(type), 0.11f).Paint(Vector3.One, 0.3f, Tint.Trim));
        if (type.Bust > 0)
        {
            var top = Kit.Top(type);
            Add(job, $"{folder}/UnderTop", model, model.BodySkin(top));
            Add(job, $"{folder}/Top", model, model.Wrap(top, 0.08f).Paint(Vector3.One, 0.2f, Tint.Main));
            Add(job, $"{folder}/Hands", model, [.. model.Hands()]);
        }
        Add(job, $"{folder}/Belt", model, model.Wrap(Kit.BeltPlates(type), 0.06f).Paint(Vector3.One, 0.95f, Tint.Main));
    });
}

/// <summary>What fits everybody: gloves, boots, hair and the head guard.</summary>
public sealed class KitStep : PartStep
{
    public override void Build(BuildJob job)
    {
        var model = new BodyModel(BodyType.Middle);
        Add(job, "meshes/boxer/Gloves", model, [.. BothSides(s =>
        [
            model.Wrap(s(Kit.Glove()), 0.1f, s(Kit.Glove()).Volumes[0].Bone).Paint(Vector3.One, 0.75f, Tint.Main),
            model.Wrap(s(Kit.Cuff()), 0.1f).Paint(Vector3.One, 0.35f, Tint.Trim),
        ])]);
        Add(job, "meshes/boxer/Boots", model, [.. BothSides(s =>
        [
            model.Wrap(s(Kit.Boot()), 0.11f).Paint(Vector3.One, 0.35f, Tint.Main),
            model.Wrap(s(Kit.BootTrim()), 0.12f).Paint(Vector3.One, 0.3f, Tint.Trim),
            model.Wrap(s(Kit.Sole()), 0.12f).Paint(Vector3.One, 0.2f, Tint.Trim),
            model.Wrap(s(Kit.Laces()), 0.06f).Paint(Vector3.One, 0.3f, Tint.Trim),
        ])]);
        Add(job, "meshes/boxer/HeadGuard", model, model.Wrap(Head.Guard(), 0.09f, "Head").Paint(Vector3.One, 0.6f, Tint.Main));
        foreach (var style in Enum.GetValues<HairStyle>())
            Add(job, $"meshes/boxer/hair/{style}", model, model.Wrap(Hair.Of(style), 0.065f, "Head").Paint(Vector3.One, 0.25f, Tint.Main));
    }

    static IEnumerable<Surface> BothSides(Func<Func<Shape, Shape>, Surface[]> build) => [.. build(s => s), .. build(s => s.Mirrored())];
}

/// <summary>
/// One mesh for each face of <c>content/boxers/faces.yaml</c> and its beards; pictures of the boxers as one knows them, of each beard and of
/// hair in all its colours.
/// </summary>
public sealed class FaceStep : PartStep
{
    const int PictureDensity = 2;

    /// <summary>As <c>objects/parts.yaml</c> dyes it.</summary>
    static readonly (string name, string color)[] HairColors = [("Black", "17110D"), ("Brown", "3A2414"), ("Blond", "C99E4C"), ("Red", "9E3A12")];

    public override IReadOnlyList<string> Sources => ["boxers/faces.yaml"];

    public override void Build(BuildJob job)
    {
        var hair = Enum.GetValues<HairStyle>().ToDictionary(style => style, style => new Lazy<(Surface, BodyModel)>(() =>
        {
            var model = new BodyModel(BodyType.Middle);
            return (model.Wrap(Hair.Of(style), 0.065f, "Head").Paint(Vector3.One, 0.25f, Tint.Main), model);
        }));
        var pictures = new ConcurrentBag<Picture>();
        Parallel.ForEach(job.Source.ReadYaml().map, entry =>
        {
            foreach (var picture in Build(job, entry.Key, entry.Value, hair))
                pictures.Add(picture);
        });
        var dummy = new FaceModel(new() { Stubble = 0 });
        var (moving, still) = dummy.Surfaces();
        foreach (var (style, cut) in hair)
        {
            foreach (var (name, color) in HairColors)
            {
                var (portrait, dye) = (new Portrait((Dye(Color.Hex("C3CBC4")), Dye(Color.Hex("98A39B")))), Dye(Color.Hex(color)));
                foreach (var surface in moving.Concat(still))
                    portrait.Add(surface, dummy.InHead, dye);
                pictures.Add(portrait.Add(cut.Value.Item1, cut.Value.Item2.InHead, dye).Finish($"Icon_Hair_{style}_{name}"));
            }
        }

        var (texture, entries) = Sheet.Pack(pictures, PictureDensity);
        job.Add<Atlas>("atlas/portraits", writer => Atlas.Write(writer, PictureDensity, entries));
        job.Add<Texture>("atlas/portraits", writer => writer.Write(texture.Pack()));
    }

    static Vector3 Dye(Color color) => new(color.r, color.g, color.b);

    static List<Picture> Build(BuildJob job, string name, DataValue value, Dictionary<HairStyle, Lazy<(Surface, BodyModel)>> hair)
    {
        float Share(string key) => value[key]?.To<float>() ?? 1;

        var face = new FaceLook
        {
            Type = BodyType.All.FirstOrDefault(t => t.Name == (value["build"]?.text ?? "Middle")) ?? throw value["build"]!.Fault("there is no such build"),
            Width = Share("width"), Jaw = Share("jaw"), Brow = Share("brow"), Nose = Share("nose"),
            Cheek = Share("cheek"), Lips = Share("lips"), Eye = Share("eye"), Apart = Share("apart"), Bridge = Share("bridge"),
            Arch = value["arch"]?.To<float>() ?? 0,
            Rouge = value["rouge"]?.To<float>() ?? 0,
            Stubble = value["stubble"]?.To<float>() ?? 0.5f,
            Bald = value["bald"]?.To<bool>() ?? false,
            Iris = Dye(value["iris"]?.To<Color>() ?? Color.Hex("3D210F")),
        };
        var model = new FaceModel(face);
        var surfaces = model.Surfaces();
        job.Add<Mesh>($"meshes/boxer/faces/{name}", model.Build(name, surfaces).Write);

        var tone = Array.Find(BodyShapeStep.Skins, skin => skin.name == (value["skin"]?.text ?? "Tan"));
        if (tone.name == null)
            throw value["skin"]!.Fault("there is no such skin");
        var color = Dye(value["color"]?.To<Color>() ?? Color.Hex("17110D"));
        Portrait Head()
        {
            var head = new Portrait((Dye(Color.Hex(tone.facing)), Dye(Color.Hex(tone.turned))));
            foreach (var surface in surfaces.moving.Concat(surfaces.still))
                head.Add(surface, model.InHead, color);
            return head;
        }

        var (portrait, pictures) = (Head(), new List<Picture>());
        foreach (var style in Enum.GetValues<BeardStyle>().Where(style => value["beards"]?.list.Any(beard => beard.text == $"{style}") == true))
        {
            var beard = model.BeardSurface(style);
            job.Add<Mesh>($"meshes/boxer/beards/{name}_{style}", model.Beard($"{name}_{style}", beard).Write);
            pictures.Add(Head().Add(beard, model.InHead, color).Finish($"Icon_Beard_{name}_{style}"));
            if (value["wears"]?.text == $"{style}")
                portrait.Add(beard, model.InHead, color);
        }
        if (value["hair"] is { } cut)
        {
            var (surface, middle) = hair[Enum.Parse<HairStyle>(cut.text)].Value;
            portrait.Add(surface, middle.InHead, color);
        }
        pictures.Add(portrait.Finish($"Icon_Boxer_{name}"));
        return pictures;
    }
}
