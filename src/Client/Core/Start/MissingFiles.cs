namespace Vantor.Game;

/// <summary>A page that tells the player that some of the game's files are missing or damaged. It uses none of these files.</summary>
internal static class MissingFiles
{
    private const string _message = """
        Some of the game's files are missing or damaged.
        Install the game again. Your progress is kept.

        部分游戏文件缺失或损坏。
        请重新安装游戏，你的游戏进度会保留。
        """;

    private static readonly Color _background = Color.Parse("#1B2A55");

    /// <param name="files">Names of the missing or damaged files, if known.</param>
    public static void Show(IReadOnlyList<string> files)
    {
        const int maxFiles = 4;
        var page = AddElement("MissingFiles", Scene.Find(BaseCanvas.Name)!.Transform).AddComponent<Image>();
        page.Color = _background;
        var text = AddElement("Text", page.Transform).AddComponent<Label>();
        text.Text = $"{_message}\n\n{string.Join('\n', files.Take(maxFiles))}{(files.Count > maxFiles ? "\n…" : "")}".TrimEnd();
        text.FontSize = 34;
        text.LineSpacing = 1.3f;
    }

    private static SceneObject AddElement(string name, Transform parent)
    {
        var transform = new RectTransform();
        var element = new SceneObject(name, transform, parent) { Layer = parent.Owner.Layer };
        transform.Stretch();
        return element;
    }
}
