using SkiaSharp;

namespace Vantor.Engine.Tests;

public sealed class TextTests : IDisposable
{
    private readonly Ui _ui = new();

    public void Dispose() => _ui.Dispose();

    [Theory]
    [InlineData("<color=#FF0000>red</color> and <B>bold</b>", "red and bold")]
    [InlineData("<color='#00FF0080'><size=30><i>deep</i></size></color>", "deep")]
    [InlineData("never <b>closed", "never <b>closed")]
    [InlineData("closed</b> first", "closed</b> first")]
    [InlineData("<b><i>crossed</b></i>", "<i>crossed</i>")]
    [InlineData("1 < 2 <unknown> <color=mud>x</color>", "1 < 2 <unknown> <color=mud>x</color>")]
    [InlineData("<size=huge>x</size> <size=-5>y</size>", "<size=huge>x</size> <size=-5>y</size>")]
    [InlineData(null, "")]
    public void Only_invalid_tags_are_shown_as_text(string? text, string shown) => Assert.Equal(shown, AddLabel(text!).PlainText);

    [Theory]
    [InlineData("don’t\n岛", 0.5f)]
    [InlineData("“岛”", 1)] // between Chinese characters, quotes are as wide as these
    public void Width_of_quotes_depends_on_the_script(string text, float widest)
    {
        var quote = text.IndexOfAny(['’', '”']);
        var width = TextLayout.Make(text, new TextFormat { Size = 1 }).BoxesOf(quote, quote + 1)[0].Width;
        Assert.InRange(width, widest - 0.5f, widest);
    }

    [Fact]
    public void Overlong_word_breaks_instead_of_shrinking_the_text() => Assert.Equal(
        20, TextLayout.Make(new string('W', 400), new TextFormat { Size = 20, MinSize = 8, Width = 200, Height = 10_000 }).FontSize);

    [Theory]
    [InlineData("Donau\u00ADdampf\u00ADer", "Donau-\ndampfer")]
    [InlineData("Verteidigung der Insel", "Vertei...\nder Insel")]
    [InlineData("Verteidigung\u00ADsturm", "Vertei...")]
    [InlineData("ยินดีต้อนรับสู่เกาะ", "ยินดีต้อน\nรับสู่เกาะ")] // Thai has no spaces between words, so a line can end without a hyphen or dots
    public void Words_that_are_too_long_end_in_a_hyphen_or_in_dots(string text, string shown)
    {
        var (expected, actual) = (Draw(shown, float.PositiveInfinity), Draw(text, 85));
        Assert.Equal(expected.Lines, actual.Lines);
        Assert.Equal(expected.Ink, actual.Ink, tolerance: 3f); // in white pixels; a missing hyphen would make a difference of 14

        static (int Lines, float Ink) Draw(string text, float width)
        {
            var layout = TextLayout.Make(text, new TextFormat { Width = width, Cuts = true });
            using var bitmap = layout.ToBitmap(SKColors.White, TextLook.Plain, scale: 1);
            return (layout.LineCount, bitmap.Pixels.Sum(static pixel => pixel.Alpha / 255f));
        }
    }

    [Fact]
    public void Piled_up_letters_do_not_cover_other_texts()
    {
        const int fontSize = 20;
        using var bitmap = new SKBitmap(100, 300);
        using var canvas = new SKCanvas(bitmap);
        var layout = TextLayout.Make("\u0F40" + new string('\u0FB5', 40), new TextFormat { Size = fontSize }); // Tibetan letters, each below the one before it
        layout.Draw(canvas, SKColors.White, TextLook.Plain);
        Assert.All(bitmap.Pixels.Skip((int)(layout.Size.Y + (2 * fontSize)) * bitmap.Width), static pixel => Assert.Equal(0, pixel.Alpha));
    }

    /// <summary>Chinese has no spaces, so the layout has to avoid breaks within words. It also avoids very short last lines.</summary>
    /// <param name="lines">The lines, separated by "|".</param>
    [Theory]
    [InlineData("治疗附近的英雄并持续恢复", "治疗附近的英雄并|持续恢复")] // the last line gets more than one character
    [InlineData("治疗附近的英雄并持续恢复\n好", "治疗附近的英雄并|持续恢复\n|好")] // also in a paragraph before another one
    [InlineData("治疗附近英雄并造成80%伤害", "治疗附近英雄并造成|80%伤害")] // a number isn't divided
    [InlineData("治疗附近英雄，造成80%伤害", "治疗附近英雄，|造成80%伤害")] // a line ends after a comma
    [InlineData("治疗，并让附近的英雄恢复", "治疗，并让附近的|英雄恢复")] // but not if the comma comes very early
    [InlineData("治疗附近英雄持续6秒的时间", "治疗附近英雄持续|6秒的时间")] // a number stays with its unit
    [InlineData("在竞技场中最先获胜的五次会有奖励", "在竞技场中最先获胜的|五次会有奖励")] // also if it is written as a word: 五次 means "five times"
    [InlineData("提升英雄等级后再来挑战，失败无妨", "提升英雄等级后再来|挑战，失败无妨")] // 挑战 is one word; its comma doesn't fit above and can't begin a line
    [InlineData("把英雄拖到变黄的地面上。击毁核心", "把英雄拖到变黄的|地面上。击毁核心")] // 地面上 is one word
    [InlineData("把英雄拖到變黃的戰鬥後。擊毀核心", "把英雄拖到變黃的|戰鬥後。擊毀核心")] // also in traditional Chinese
    [InlineData("治療附近英雄持續6級的時間", "治療附近英雄持續|6級的時間")]
    [InlineData("请把这件事大声告诉我们，大家一起", "请把这件事大声告诉|我们，大家一起")] // 我们 is one word
    [InlineData("看他们要来抢走我们的岛，守住家园", "看他们要来抢走我们的|岛，守住家园")] // 岛 is a word by itself
    [InlineData("把五位英雄布置在这里。前排英雄先受攻击，开战后自动战斗", "把五位英雄布置在这里。|前排英雄先受攻击，|开战后自动战斗")] // three lines, two of which end after a punctuation mark
    [InlineData("每天获胜都可以得到积分，失败会扣除少量的金币，保留五次", "每天获胜都可以得到|积分，失败会扣除少量的|金币，保留五次")] // three lines, whose words 积分 and 金币 aren't divided
    [InlineData("what a fine day it is", "what a fine day |it is")] // English lines are filled
    public void Lines_end_between_words_or_after_punctuation(string text, string lines)
    {
        var isChinese = text[0] > 'z';
        var format = new TextFormat { Size = 20, Width = isChinese ? 225 : 155, WrapsChineseEvenly = true }; // 225: room for 11 Chinese characters
        var layout = TextLayout.Make(text, format);
        Assert.Equal(lines, string.Join('|', Enumerable.Range(0, layout.LineCount).Select(layout.LineCharacters).Select(line => layout.Text[line.Start..line.End])));
    }

    /// <summary>Label.Escape prepares texts that players have typed.</summary>
    [Theory]
    [InlineData("one\n\ntwo\n", "one\n\ntwo\n")]
    [InlineData("one\n\n\n \n\ntwo", "one\n\ntwo")]
    [InlineData("Zu\u0301\u0301\u0301\u0301\u0301\u0301e", "Zu\u0301\u0301\u0301e")]
    public void Excess_blank_lines_and_accents_are_removed(string typed, string shown) => Assert.Equal(shown, Label.Escape(typed));

    public static TheoryData<string, string> DifficultTexts => new()
    {
        { "5,000 characters", string.Concat(Enumerable.Repeat("All the king's horses 兵强马壮 ", 192)) },
        { "no place to break", new string('W', 5000) },
        { "right to left", "Level 12: مرحبا بالعالم (שלום) 34%" },
        { "a script without a font", "\U00013000\U00013001 \uE000 \U0010FFFD ꧁ᬅ᭛" },
        { "half surrogate pairs", "a\uD83Db\uDE00" },
        { "control characters", "a\0b\u0007c\u202Ed\u2028e\r\n\tf" },
        { "stacked accents", "x" + new string('\u0301', 3000) + "y" },
        { "joined emoji", "👨‍👩‍👧‍👦 🇩🇪 1️⃣" },
        { "nothing but brackets", new string('<', 5000) },
        { "tags within tags", string.Concat(Enumerable.Repeat("<b>", 2000)) + "x" + string.Concat(Enumerable.Repeat("</b>", 2000)) },
        { "missing pictures", "a <quad name=nowhere size=999999 width=999> <quad name= /> b" },
        { "huge and tiny letters", "<size=100000>A</size> <size=0.0001>b</size>" },
    };

    [Theory]
    [MemberData(nameof(DifficultTexts))]
    public void Difficult_texts_are_drawn_quickly_without_errors(string name, string text)
    {
        var errors = new List<string>();
        void AddError(LogLevel level, string message) => errors.Add(message);
        Log.Written += AddError;
        using var surface = new MemorySurface(480, 270);
        var start = ThreadClock.Milliseconds;
        foreach (var (wraps, cuts) in new[] { (true, true), (true, false), (false, true) })
        {
            var label = AddLabel(text);
            (label.Wraps, label.Cuts, label.MinFontSize, label.Look) = (wraps, cuts, 8, new TextLook { Outline = SKColors.Black });
            var size = label.PreferredSize;
            Assert.True(float.IsFinite(size.X) && float.IsFinite(size.Y) && size is { X: > 0, Y: > 0 }, $"{name} takes {size}");
            Assert.InRange(label.CharacterAt(default), -1, label.PlainText.Length - 1);
            Assert.NotEmpty(label.BoxesOf(0, label.PlainText.Length));
            _ui.RunFrames();
            Ui.Draw(surface).Dispose();
            EngineObject.DestroyNow(label.Owner);
        }
        Assert.InRange(ThreadClock.Milliseconds - start, 0, 1500);
        Log.Written -= AddError;
        Assert.Empty(errors);
    }

    [Fact]
    public void Missing_character_does_not_affect_others_of_its_script()
    {
        // Both characters are in the range of Thai, but the first one doesn't exist.
        Assert.False(Fonts.For('\u0E7F', Fonts.Main).Contains('\u0E7F'));
        Assert.True(Fonts.For('\u0E01', Fonts.Main).Contains('\u0E01'));
    }

    [Theory]
    [InlineData("a u\u0308 x\u0302 o\u0301\u0323")]
    [InlineData("\u0E01\u0E34\u0E48")]
    [InlineData("x\u05B0 \u0302")]
    public void Letters_with_accents_are_drawn_with_a_font_that_has_both(string text) =>
        Assert.DoesNotContain(ShapedText.Shape(RichText.Parse(text, withTags: false)).Glyphs, static glyph => glyph.Id == 0);

    [Fact]
    public void Right_to_left_text_is_shown_in_reading_order()
    {
        var label = AddLabel("ab אבג cd");
        float GetLeft(int character) => label.BoxesOf(character, character + 1)[0].X;

        Assert.True(GetLeft(0) < GetLeft(5) && GetLeft(5) < GetLeft(4) && GetLeft(4) < GetLeft(3) && GetLeft(3) < GetLeft(7));
        Assert.Equal(4, label.CharacterAt(label.BoxesOf(4, 5)[0].Center));
    }

    [Fact]
    public void Sizes_and_links_follow_a_new_text_immediately()
    {
        var label = AddLabel("Short");
        var (width, height) = (label.PreferredSize.X, label.PreferredSize.Y);
        label.Text = "Short, and then a good deal longer than the label is wide, <a href=player:6>Nils</a> and <a href=player:7>Mira</a> say";
        Assert.True(label.PreferredSize.X > width * 5 && label.PreferredSize.Y >= height * 2);
        Assert.Equal(label.PreferredSize.Y, label.GetHeightForWidth(300), 0.01f);

        var link = label.Links[1];
        Assert.Equal("Mira", label.PlainText[link.Start..link.End]);
        Assert.Equal("player:7", label.LinkAt(label.BoxesOf(link.Start, link.End)[0].Center)?.Target);
        Assert.Null(label.LinkAt(label.BoxesOf(0, 1)[0].Center));
    }

    [Fact]
    public void Control_characters_take_no_room() =>
        Assert.Equal(AddLabel("one\ntwo").PreferredSize, AddLabel("\u0007one\r\ntwo\u2028").PreferredSize);

    [Fact]
    public void Click_beside_a_line_moves_the_caret_to_this_line()
    {
        var layout = TextLayout.Make("several words that take\nfour lines, or five", new TextFormat { Width = 120 });
        Assert.True(layout.LineCount > 3);
        for (var y = 1f; y < layout.Size.Y; y += layout.Size.Y / layout.LineCount)
        {
            foreach (var x in new[] { -10, 500 })
            {
                var caret = layout.CaretBox(layout.CaretAt(new(x, y)));
                Assert.InRange(y, caret.Top, caret.Bottom);
            }
        }
    }

    [Fact]
    public void Screen_is_drawn_despite_a_broken_picture()
    {
        Assert.Null(BitmapSprite.Decode("no picture at all"u8));
        // The first bytes of a PNG file, without the picture.
        Assert.False(new Texture(4, 4).Load([0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, 0, 0]));
        var broken = _ui.Add("broken", 0, 0, 400, 400);
        broken.Owner.GetComponent<Image>()!.Sprite = new BrokenSprite();
        _ui.Add("fine", 0, 0, 400, 400).Owner.GetComponent<Image>()!.Color = Color.Red;
        _ui.RunFrames();

        using var surface = new MemorySurface(480, 270);
        Log.Enabled = false;
        using var picture = Ui.Draw(surface);
        Log.Enabled = true;
        Assert.Equal(SKColors.Red, picture.GetPixel(240, 135));
    }

    private Label AddLabel(string text)
    {
        var transform = new RectTransform { SizeDelta = new(300, 200) };
        var label = new SceneObject("text", transform, _ui.Canvas.Transform).AddComponent<Label>();
        label.Text = text;
        return label;
    }

    private sealed class BrokenSprite : Sprite
    {
        public override Vector2 Size => new(10, 10);

        public override void Draw(SKCanvas canvas, SKRect into, SKColorFilter? filter = null) => throw new InvalidOperationException("no pixels");
    }
}
