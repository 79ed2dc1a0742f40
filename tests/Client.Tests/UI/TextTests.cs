using Vantor.UITxt;

namespace Vantor.Tests.UI;

public sealed class TextTests
{
    [Fact]
    public void Parts_of_a_text_tell_that_they_are_touched()
    {
        using var stage = new Stage();
        var text = Add("To <a href=\"king\">the king</a> then");
        var heard = new List<string>();
        (text.intersectLink, text.intersectWord, text.longPress) = (true, true, true);
        text.onLinkSelection.Add(link => heard.Add($"{link.Action} {link.Text} -> {link.Target}"));
        text.onWordSelection.Add(word => heard.Add($"{word.Action} {word.Text}"));
        text.onLongPress.Add(heard.Add);
        var king = text.RectTransform.ToScreen(text.BoxesOf(7, 11)[0].Center);

        stage.Tap(king);
        const string link = "the king -> king";
        Assert.Equal(["ENTER king", $"ENTER {link}", $"DOWN {link}", $"UP {link}", $"CLICK {link}"], heard.Take(5));

        heard.Clear();
        Input.Feed.Finger(0, king, isDown: true);
        stage.Pass(0.5);
        Assert.Equal(text.Text, heard[^1]);
    }

    [Fact]
    public void A_text_types_itself_until_it_is_another()
    {
        using var stage = new Stage();
        var text = Add("abc");
        text.timeInterval = 0.1f;

        text.PlayTeletyper();
        Assert.Equal(0, text.VisibleCharacters);
        stage.Pass(0.27);
        Assert.Equal(2, text.VisibleCharacters);
        text.Text = "a longer one";
        stage.Pass(0.2);
        Assert.True(text.VisibleCharacters >= text.Text.Length);
    }

    private static VantorTextUGUI Add(string text)
    {
        var canvas = Stage.Panels.GetLayer(Vantor.UI.Base.UILayer.Main);
        canvas.Owner.SetActive(true);
        var made = new SceneObject("text", new RectTransform { SizeDelta = new(400, 40) }, canvas).AddComponent<VantorTextUGUI>();
        made.Text = text;
        return made;
    }
}
