namespace Vantor.SDK;

/// <summary>Something that the maker should look into.</summary>
/// <param name="PostFile">A file that shows more of it, or empty.</param>
/// <param name="ExtraFields">Up to four groups of whatever else is known.</param>
public sealed record VantorIncident(string Summary, string PostFile = "", params IReadOnlyList<IReadOnlyDictionary<string, string>> ExtraFields);
