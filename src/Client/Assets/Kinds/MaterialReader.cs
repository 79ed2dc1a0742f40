using System.Globalization;
using System.Xml.Linq;

namespace Vantor.ABManager;

/// <summary>
/// Reads materials: <c>&lt;Material shader="Unlit" _Color="#FFC93C" _Speed="0.5" /&gt;</c>. Apart from the shader, each value is a colour or a
/// number.
/// </summary>
internal static class MaterialReader
{
    public static Material Read(AssetSource source)
    {
        var xml = XElement.Parse(source.Text);
        var name = xml.Attribute("shader")?.Value ?? "";
        var shader = Shader.Find(name);
        var material = shader != null ? new Material(shader) : throw new FormatException($"there is no shader \"{name}\"");
        foreach (var value in xml.Attributes().Where(static value => value.Name != "shader"))
        {
            if (Color.TryParse(value.Value, out var color))
            {
                material.SetColor(value.Name.LocalName, color);
            }
            else
            {
                material.SetFloat(value.Name.LocalName, float.Parse(value.Value, CultureInfo.InvariantCulture));
            }
        }
        return material;
    }
}
