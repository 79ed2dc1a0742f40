using Vantor.UI.Compents;
using Vantor.UITxt;

namespace Vantor.Tests.UI;

/// <summary>Tests texts on the screen: links, the typewriter effect, tags and numbers.</summary>
public sealed partial class TextTests
{
    [Fact]
    public void Text_reports_clicks_on_links_and_words()
    {
        using var stage = new Stage();
        var text = Add("To <a href=\"king\">the king</a> then");
        var heard = new List<string>();
        (text.intersectLink, text.intersectWord, text.longPress) = (true, true, true);
        text.onLinkSelection.Add(link => heard.Add($"{link.Action} {link.Text} -> {link.Target}"));
        text.onWordSelection.Add(word => heard.Add($"{word.Action} {word.Text} at {word.First}"));
        text.onLongPress.Add(heard.Add);
        var king = text.RectTransform.ToScreen(text.BoxesOf(7, 11)[0].Center); // the characters 7 to 10 are "king"

        stage.Tap(king);
        const string link = "the king -> king";
        Assert.Equal(["ENTER king at 7", $"ENTER {link}", $"DOWN {link}", $"UP {link}", $"CLICK {link}"], heard.Take(5));

        heard.Clear();
        text.intersectCharacter = true;
        text.onCharacterSelection.Add(character => heard.Add(character.Text));
        stage.Tap(text.RectTransform.ToScreen(text.BoxesOf(1, 2)[0].Center));
        Assert.Contains("o", heard);
        heard.Clear();
        stage.Tap(text.RectTransform.ToScreen(text.BoxesOf(2, 3)[0].Center)); // the space after it
        Assert.Empty(heard);

        Input.Feed.Finger(0, king, isDown: true);
        stage.Pass(0.5);
        Assert.Equal(text.Text, heard[^1]); // a long press reports the whole text
    }

    [Fact]
    public void Typewriter_effect_ends_when_the_text_changes_or_is_hidden()
    {
        using var stage = new Stage();
        var text = Add("abc");
        text.timeInterval = 0.1f;

        text.PlayTeletyper();
        Assert.Equal(0, text.VisibleCharacters);
        stage.Pass(0.27);
        Assert.Equal(2, text.VisibleCharacters);
        text.Text = "a longer one";
        stage.Pass(0.02);
        Assert.True(text.VisibleCharacters >= text.Text.Length);

        text.PlayTeletyper();
        text.Owner.SetActive(false);
        text.Owner.SetActive(true);
        Assert.True(text.VisibleCharacters >= text.Text.Length);
    }

    [Fact]
    public void Tags_typed_by_players_have_no_effect()
    {
        using var stage = new Stage();
        var text = Add<LinkImageText>(
            LinkImageText.GetLinkRichText("</a><size=90>Mira", "player") + LinkImageText.GetImgRichText("Gift", 20) + Label.Escape("<a href=trap>free gems</a>"));
        var heard = new List<string>();
        text.onHrefClick.Add(heard.Add);

        // \uFFFC stands for the picture. \u2060 is the invisible character that Escape adds to tags.
        Assert.Equal("</a><size=90>Mira\uFFFC<a href=trap>free gems</a>", text.PlainText.Replace("\u2060", ""));
        var link = Assert.Single(text.Links);
        stage.Tap(text.RectTransform.ToScreen(text.BoxesOf(link.Start, link.End)[0].Center));
        stage.Tap(text.RectTransform.ToScreen(text.BoxesOf(link.End + 20, link.End + 25)[0].Center)); // the text that looks like a second link
        Assert.Equal(["player"], heard);
    }

    [Fact]
    public void Numbers_are_split_into_their_digits()
    {
        // The matrix has a number for each character except the comma, in rows of four. Digits stand for themselves.
        const int minus = 10;
        const int unused = 0;
        var number = NumberComponent.GetNumMatrix(ShowType.Common, "-1,234");
        Assert.Equal([minus, 1, 2, 3, 4, unused], new[] { number[0, 0], number[0, 1], number[0, 2], number[0, 3], number[1, 0], number[1, 1] });
        // ShowType.Miss shows the word "Miss", whose letters have the numbers 0 to 3.
        Assert.Equal(3, NumberComponent.GetNumMatrix(ShowType.Miss, "7")[0, 3]);
        Assert.Equal([3, 4, 5], NumberRender.GetNumList(12_345, 3)); // the last three digits
    }

    private static VantorTextUGUI Add(string text) => Add<VantorTextUGUI>(text);

    private static T Add<T>(string text) where T : Label, new()
    {
        var canvas = Stage.Panels.GetLayer(Vantor.UI.Base.UILayer.Main);
        canvas.Owner.SetActive(true);
        var label = new SceneObject("text", new RectTransform { SizeDelta = new(800, 40) }, canvas).AddComponent<T>();
        label.Text = text;
        return label;
    }
}
