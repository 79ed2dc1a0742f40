using System.Text;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>Lists which bundle contains each skin, to find the bundles on which a skin depends.</summary>
internal sealed class SkinIndex
{
    private const string _modelBundle = "models.vantor_ab";

    private readonly Dictionary<string, List<string>> _bundles = [];

    public void Add(string skin, string bundle)
    {
        if (!_bundles.TryGetValue(skin, out var bundles))
        {
            _bundles[skin] = bundles = [];
        }
        bundles.Add(bundle);
    }

    /// <summary>Returns the names of the other bundles with skins or pieces of models that this file uses.</summary>
    public IEnumerable<string> GetRequiredBundles(string file, byte[] xml, string bundle)
    {
        var needs = new HashSet<string>();
        var root = Markup.Parse(file, Encoding.UTF8.GetString(xml));
        if (root.Name == "Model")
        {
            needs.Add(_modelBundle); // models contain no skins, but can contain pieces from content/models
        }
        else
        {
            Collect(root);
        }
        needs.Remove(bundle);
        return needs;

        void Collect(Markup element)
        {
            // A skin is included by <Include skin="Name"/> or by an element with its name. Other elements aren't in the index.
            var part = element.Name == "Include" ? element.Text("skin") : element.Name;
            if (_bundles.TryGetValue(part, out var bundles) && !bundles.Contains(bundle))
            {
                needs.Add(bundles.Count == 1 ? bundles[0] : throw element.Error($"several bundles contain a skin {part}: {string.Join(", ", bundles)}"));
            }
            foreach (var child in element.Children)
            {
                Collect(child);
            }
        }
    }
}
