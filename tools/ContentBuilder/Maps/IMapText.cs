using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>A text of the world map, whose form alone doesn't say whether it is right.</summary>
internal interface IMapText
{
    /// <summary>What it says that can't be.</summary>
    IEnumerable<(TablePlace Place, string Mistake)> FindMistakes();
}
