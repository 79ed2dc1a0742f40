/*
 * Turns the folder paths of bundles into C# source text. Write splits each path at its slashes to
 * build a tree of Folder nodes and attaches each bundle to the node of its path. WriteFolder then
 * walks the finished tree from the root and nests the classes as the folders are nested.
 */
using System.Text;

namespace Vantor.ContentBuilder;

/// <summary>Generates the class that contains the names of all assets: a nested class for each folder, a field for each asset.</summary>
internal static class CatalogueClass
{
    private sealed class Folder(string name)
    {
        public string Name => name;

        /// <summary>
        /// Sorted, so the order of the input doesn't affect the order of the classes. Names that
        /// differ only in case share one node, which keeps the spelling that came first.
        /// </summary>
        public SortedDictionary<string, Folder> Folders { get; } = new(StringComparer.OrdinalIgnoreCase);

        /// <summary>
        /// Null for a folder that is only required or only a parent of others. Its class then gets
        /// no BundleName and no assets.
        /// </summary>
        public PackedBundle? Bundle { get; set; }
    }

    /// <summary>Returns the code of the class.</summary>
    /// <param name="requiredFolders">Folders that get a class even if they have no assets.</param>
    public static string Write(IEnumerable<PackedBundle> bundles, IEnumerable<string> requiredFolders)
    {
        var root = new Folder("ABResources");
        foreach (var folder in requiredFolders)
        {
            GetOrAddFolder(root, folder);
        }
        foreach (var bundle in bundles)
        {
            GetOrAddFolder(root, bundle.Folder).Bundle = bundle;
        }
        var code = new StringBuilder("""
            // Made from the content folder. Changes here are lost.
            #pragma warning disable CS0108
            namespace Vantor.ABManager.auto;


            """);
        WriteFolder(code, root, "public sealed class", " : AssetBundle_Singleton<ABResourcesFolder>", "");
        return code.ToString();
    }

    private static Folder GetOrAddFolder(Folder root, string path)
    {
        var folder = root;
        foreach (var name in path.Split('/'))
        {
            if (!folder.Folders.TryGetValue(name, out var inner))
            {
                folder.Folders[name] = inner = new Folder(name);
            }
            folder = inner;
        }
        return folder;
    }

    private static void WriteFolder(StringBuilder code, Folder folder, string kind, string bases, string indent)
    {
        code.Append($"{indent}{kind} {Identifier(folder.Name)}Folder{bases}\n{indent}{{\n");
        foreach (var inner in folder.Folders.Values)
        {
            code.Append($"{indent}    public readonly {Identifier(inner.Name)}Folder {Identifier(inner.Name)} = new();\n");
        }
        if (folder.Bundle is { } bundle)
        {
            // This field must be static, because the initializers of the asset fields below use
            // it, and C# doesn't let those read instance members.
            code.Append($"{indent}    public static readonly string BundleName = \"{bundle.Name}\";\n");
            foreach (var asset in bundle.Assets.Keys)
            {
                code.Append($"{indent}    public readonly AssetInfo {Identifier(asset)} = new(BundleName, \"{asset}\");\n");
            }
        }
        foreach (var inner in folder.Folders.Values)
        {
            code.Append('\n');
            WriteFolder(code, inner, "public sealed class", "", indent + "    ");
        }
        code.Append(indent).Append("}\n");
    }

    /// <summary>
    /// The name mustn't be empty, because its first character is checked. "2d-icon.png" becomes
    /// "_2d_icon_png".
    /// </summary>
    private static string Identifier(string name)
    {
        var identifier = string.Concat(name.Select(letter => char.IsAsciiLetterOrDigit(letter) ? letter : '_'));
        return char.IsAsciiDigit(identifier[0]) ? "_" + identifier : identifier;
    }
}
