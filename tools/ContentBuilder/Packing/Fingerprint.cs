using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Vantor.Data.Scheme;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Makes the <see cref="BundleFingerprint"/> of the sources from which the program is built.</summary>
internal static class Fingerprint
{
    /// <param name="sources">The folder with the program's sources. The content builder can't load the game's components, so it reads them there.</param>
    public static SourceAsset Make(string sources)
    {
        var components = Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories)
            .AsParallel()
            .Where(static file => File.ReadAllText(file).Contains("\n[ForContent]"))
            .Order(StringComparer.Ordinal)
            .ToArray();
        return new SourceAsset(BundleFingerprint.AssetName, components, () => Hash(components.Select(DescribeComponent).Concat(DescribeRecords())));
    }

    /// <summary>Returns the public class, fields and properties in a source file. Skins and models set them by name.</summary>
    private static string DescribeComponent(string file) => string.Join('\n', File.ReadLines(file)
        .Where(static line => line.TrimStart().StartsWith("public ", StringComparison.Ordinal))
        .Select(static line => line.Split('=', '{', ';')[0].Trim())
        .Where(static declaration => !declaration.Contains('('))); // no methods

    /// <summary>Describes all table records. The order of their fields counts, because files contain the fields without names.</summary>
    private static IEnumerable<string> DescribeRecords() => typeof(TableAttribute).Assembly.GetExportedTypes().Select(static type =>
        $"{type} {type.BaseType} {string.Join(' ', type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly).OrderBy(static field => field.MetadataToken))}");

    private static byte[] Hash(IEnumerable<string> descriptions) =>
        Encoding.UTF8.GetBytes(Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', descriptions.Order(StringComparer.Ordinal))))));
}
