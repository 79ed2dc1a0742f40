using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>A JSON file of the world map with rules that go beyond its format.</summary>
internal interface IMapText
{
    /// <summary>Finds the values that break these rules.</summary>
    IEnumerable<(TablePlace Place, string Mistake)> FindMistakes();
}
