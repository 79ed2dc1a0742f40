namespace Vantor.Game;

/// <summary>Tells the player that the game lacks some of its own files. The page does without all of them, texts and looks too.</summary>
internal static class MissingFiles
{
    private const string _words = """
        Some of the game's files are missing or can't be read.
        Install the game again. What you have in it is kept.

        部分游戏文件缺失或无法读取。
        请重新安装游戏，你的游戏进度会保留。
        """;

    private static readonly Color _night = Color.Parse("#1B2A55");

    public static void Show()
    {
        var page = Add("MissingFiles", Scene.Find(BaseCanvas.Name)!.Transform).AddComponent<Image>();
        page.Color = _night;
        var text = Add("Text", page.Transform).AddComponent<Label>();
        text.Text = _words;
        text.FontSize = 34;
        text.LineSpacing = 1.3f;
    }

    private static SceneObject Add(string name, Transform parent)
    {
        var place = new RectTransform();
        var made = new SceneObject(name, place, parent) { Layer = parent.Owner.Layer };
        place.Stretch();
        return made;
    }
}
