using System.Security;
using System.Text;

namespace Vantor.ContentBuilder;

/// <summary>Creates simple replacements for assets that don't exist yet, such as a grey icon or an empty table.</summary>
internal static class StandIns
{
    /// <summary>Beginnings of the names of folders whose prefabs are models. All other prefabs are skins.</summary>
    private static readonly string[] _modelFolders = ["Effect", "CloudMask", "Race", "RoleShow", "SkinReviewBG", "Summon"];
    /// <summary>Endings of the names of skins that are whole panels.</summary>
    private static readonly string[] _panels = ["Panel", "Panle", "View", "Tips"];

    public static SourceAsset Make(string folder, string name) => new(name, [], () => Path.GetExtension(name).ToLowerInvariant() switch
    {
        ".prefab" => Encoding.UTF8.GetBytes(MakePrefab(folder, Path.GetFileNameWithoutExtension(name))),
        ".txt" => DataTables.CreateEmpty(),
        ".png" => IconList.DrawStandIn(),
        ".mat" => "<Material shader=\"Unlit\" />"u8.ToArray(),
        ".shader" => UnlitShader(),
        ".ttc" or ".ttf" or ".fontsettings" => "Noto Sans"u8.ToArray(), // only a name, because the engine has its own fonts
        _ => [],
    });

    private static byte[] UnlitShader()
    {
        using var text = typeof(Engine.Shader).Assembly.GetManifestResourceStream("Shaders.Unlit.shader")!;
        var shader = new byte[text.Length];
        text.ReadExactly(shader);
        return shader;
    }

    private static string MakePrefab(string folder, string name)
    {
        if (folder.Split('/').Any(part => _modelFolders.Any(part.StartsWith)))
        {
            return """<Model><Box size="1,1,1" at="0,0.5,0" color="#9AA5B8" /></Model>""";
        }
        var title = SecurityElement.Escape(name);
        return _panels.Any(name.EndsWith)
            ? $"""<Window title="{title}" />"""
            : $"""<Panel look="row" size="240,64"><Text text="{title}" anchor="fill" margin="8" /></Panel>""";
    }
}
