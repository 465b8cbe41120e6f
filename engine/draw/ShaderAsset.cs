using System.Text;

namespace Engine;

public sealed partial class Shader : IAsset<Shader>
{
    public static Shader Read(AssetFile file) => new(file.name, Encoding.UTF8.GetString(file.bytes.Span));
}
