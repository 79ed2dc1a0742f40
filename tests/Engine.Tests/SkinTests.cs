namespace Vantor.Engine.Tests;

/// <summary>Tests skins, the files that describe panels.</summary>
public sealed class SkinTests : IDisposable
{
    private readonly Ui _ui = new();
    private readonly TestHost _host = new();
    private readonly SkinLibrary _library;

    public SkinTests()
    {
        Theme.Current = Theme.Parse("theme.xml", """
            <Theme>
              <Colors><ink value="#102030" /><cream value="#FFFFFF" /></Colors>
              <Tones><second light="#FFFFFF" dark="#000000" /></Tones>
              <Shapes><plate size="80,40"><Box radius="4" fill="tone" /></plate></Shapes>
              <Styles><Text font="20" /><Text style="big" font="40" /><Sign style="wide" size="250,40" /></Styles>
            </Theme>
            """);
        _library = new SkinLibrary(Theme.Current, _host);
        _host.Skins["Sign"] = """
            <Part takes="label icon=Star" controls="own">
              <Row look="plate" tone="second" size="100,40">
                <Icon name="Icon" icon="{icon}" size="20,20" if="{icon}" />
                <Text name="Label" text="{label}" weight="1" />
                <Text text="?" unless="{label}" />
                <Slot />
              </Row>
            </Part>
            """;
    }

    public void Dispose()
    {
        Theme.Current = null;
        _ui.Dispose();
    }

    [Theory]
    [InlineData("<Text text='a'\n colour='red' />", 2, "no value \"colour\"")]
    [InlineData("<Text style='bigg' />", 1, "one of big")]
    [InlineData("<Panel>\n<Panel>\n<Icon icon='Starr' /></Panel></Panel>", 3, "name of an icon")]
    [InlineData("<Panel>\n<Sine /></Panel>", 2, "nor a part \"Sine\"")]
    [InlineData("<Sign\nicon='Starr' />", 2, "name of an icon")] // the line where the part is used, not the line inside the part
    [InlineData("<Panel look='plait' />", 1, "one of plate")]
    [InlineData("<Panel size='a,b' />", 1, "a number")]
    [InlineData("<Panel anchor='middle' />", 1, "a corner")]
    [InlineData("<Panel>\n<Add component='Toggle' Marc='x' /></Panel>", 2, "no field \"Marc\"")]
    [InlineData("<Panel>\n<Add component='Toggle' Mark='x' /></Panel>", 2, "name of an element")]
    [InlineData("<Panel>\n\n</Row>", 3, "")]
    [InlineData("<Text text='7' />", 1, "number of a text")]
    public void Error_starts_with_the_file_and_line(string xml, int line, string expected)
    {
        var error = Assert.Throws<MarkupException>(() => _library.Parse("Bad", "ui/Bad.prefab", xml).Build());
        Assert.StartsWith($"ui/Bad.prefab:{line}: ", error.Message);
        Assert.Contains(expected, error.Message);
    }

    [Fact]
    public void Skin_is_built_with_its_names_parts_and_positions()
    {
        var skin = _library.Parse("Card", "Card.prefab", """
            <Column size="400,300" padding="10" spacing="10">
              <Text name="Title" style="big" text="Title" height="40" />
              <Sign name="First" style="wide" width="300" label="One"><Panel name="Extra" size="30,30" /></Sign>
              <Sign name="Second" label="Two" icon="" anchor="bottom" />
              <Panel name="Corner" size="20,20" anchor="top-right" margin="-5,5" />
            </Column>
            """).Build();
        skin.Transform.SetParent(_ui.Canvas.Transform, keepWorld: false);

        // For each object, Indices has the names of the elements that the game's code can find below it.
        Assert.Equal(["Title", "First", "Extra", "Second", "Corner"], _host.Indices[skin]);
        Assert.Equal(["Icon", "Label"], _host.Indices[Child("First").Owner]); // without "Extra", which belongs to the skin that adds it
        Assert.Equal(40, Child("Title").Owner.GetComponent<Label>()!.FontSize);
        Assert.Equal((300, 1), (Child("First").Size.X, Child("Second").ChildCount)); // the second one has a label, but no icon
        // The part's upper edge: the column's lower edge, plus the padding, plus the part's height.
        Assert.Equal(-150 + 10 + 40, Child("Second").LocalPosition.Y + Child("Second").Rect.Max.Y, 0.01f);
        Assert.Equal(new Vector2(205, 145), new Vector2(Child("Corner").LocalPosition.X, Child("Corner").LocalPosition.Y)); // 5 beyond the right edge, and 5 below the top

        RectTransform Child(string name) => (RectTransform)skin.Transform.Find(name)!;
    }

    [Theory]
    [InlineData("<Panel size='40,40'><Add component='Button' /></Panel>", true)]
    [InlineData("<Icon icon='Star' size='40'><Add component='Toggle' /></Icon>", true)]
    [InlineData("<Icon icon='Star' size='40,40' />", false)]
    [InlineData("<Panel look='plate' size='40,40' touch='no'><Add component='Button' /></Panel>", false)]
    [InlineData("<Panel look='plate' size='40,40' />", true)]
    [InlineData("<Image look='plate' size='40,40' />", false)]
    public void Backgrounds_buttons_and_toggles_take_touches_unless_their_skin_forbids_it(string xml, bool isHit)
    {
        var skin = _library.Parse("Cell", "Cell.prefab", xml).Build();
        skin.Transform.SetParent(_ui.Canvas.Transform, keepWorld: false);

        Assert.Equal(isHit ? skin : null, Pointers.HitFirst(((RectTransform)skin.Transform).ToScreen(Vector2.Zero)));
    }

    private sealed class TestHost : ISkinHost
    {
        public Dictionary<string, string> Skins { get; } = [];

        public Dictionary<SceneObject, string[]> Indices { get; } = [];

        public bool ShowsSampleContent => false;

        public (string File, string Xml)? Read(string skin) => Skins.TryGetValue(skin, out var xml) ? ($"ui/{skin}.prefab", xml) : null;

        public Sprite? FindPicture(string name) => null;

        public Type? FindComponent(string name) => typeof(Component).Assembly.GetType($"Vantor.Engine.{name}");

        public bool SetText(Label label, int id) => false;

        public void AddIndex(SceneObject owner, IReadOnlyList<SceneObject> controls) => Indices[owner] = [.. controls.Select(control => control.Name)];
    }
}
