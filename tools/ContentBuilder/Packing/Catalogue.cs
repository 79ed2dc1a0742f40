namespace Vantor.ContentBuilder;

/// <summary>The assets that must exist, by folder. They are read from catalogue.txt, which has lines such as "config: config.txt, Parameters.txt".</summary>
internal sealed class Catalogue
{
    private readonly Dictionary<string, (string Folder, string[] Assets)> _folders = new(StringComparer.OrdinalIgnoreCase);

    public Catalogue(string content)
    {
        foreach (var line in File.ReadLines(Path.Combine(content, "catalogue.txt")))
        {
            if (line.Length > 0 && line[0] != '#')
            {
                var colon = line.IndexOf(':');
                _folders.Add(line[..colon], (line[..colon], line[(colon + 1)..].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)));
            }
        }
    }

    /// <summary>All folders with the names of their assets. A folder can be empty.</summary>
    public IEnumerable<(string Folder, string[] Assets)> Folders => _folders.Values;

    /// <summary>
    /// Returns a folder's path in the catalogue's spelling. Unknown subfolders keep their own spelling: "ui/shop/new" becomes "UI/Shop/new".
    /// </summary>
    public string FolderName(string folder)
    {
        for (var end = folder.Length; end > 0; end = folder.LastIndexOf('/', end - 1))
        {
            foreach (var (known, _) in _folders.Values)
            {
                if (known.Length >= end && (known.Length == end || known[end] == '/') && known.AsSpan(0, end).Equals(folder.AsSpan(0, end), StringComparison.OrdinalIgnoreCase))
                {
                    return known[..end] + folder[end..];
                }
            }
        }
        return folder;
    }

    /// <summary>Returns the name of an asset's file in the catalogue's spelling. Unknown files keep their own spelling.</summary>
    public string AssetName(string folder, string file) =>
        _folders.TryGetValue(folder, out var known) && known.Assets.FirstOrDefault(name => name.Equals(file, StringComparison.OrdinalIgnoreCase)) is { } asset ? asset : file;
}
