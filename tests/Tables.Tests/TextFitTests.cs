/*
 * Runs `TextFit.FindInAll` on two content folders: the real one of the repository, which must give
 * no findings, and a small temporary one with known layout problems, which must give exactly the
 * expected messages in their order.
 */
using Vantor.ContentBuilder;

namespace Vantor.Tables.Tests;

/// <summary>Checks that skins have room for languages with longer texts than English.</summary>
public sealed class TextFitTests
{
    [Fact]
    public void All_skins_have_room_for_texts_that_are_a_third_longer()
    {
        var repository = AppContext.BaseDirectory;
        // The tests run from a build output folder, so this climbs until it meets the folder with
        // the solution file.
        while (!File.Exists(Path.Combine(repository, "Vantor.slnx")))
        {
            repository = Path.GetDirectoryName(repository)!;
        }
        Assert.Empty(TextFit.FindInAll(Path.Combine(repository, "content")));
    }

    [Fact]
    public void Cut_and_covered_texts_are_found()
    {
        var content = Directory.CreateTempSubdirectory("content-").FullName;
        Directory.CreateDirectory(Path.Combine(content, "ui"));
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        File.WriteAllText(Path.Combine(content, "ui/theme.xml"), """<Theme><Colors><cream value="#FFFFFF" /><clear value="#FFFFFF00" /></Colors></Theme>""");
        // `Narrow` is too small even at its minimum scale, while `MayBeCut` is accepted because of
        // `wrap="no"`. `Above` shares its corner with `Below` and comes later, so it covers it.
        // Spaces don't count when letters are repeated: "Draw a card" doubles letters 3, 6 and 9
        // and becomes "Draaw a ccardd".
        File.WriteAllText(Path.Combine(content, "ui/Panel.prefab"), """
            <Panel size="600,400">
              <Text name="Wide" text="Settings" size="200,30" anchor="top-left" />
              <Text name="Narrow" text="Settings" size="40,30" min="0.65" anchor="top-center" />
              <Text name="MayBeCut" text="Settings" size="40,30" min="1" wrap="no" anchor="top-right" />
              <Text name="Below" text="Draw a card" size="200,30" anchor="bottom-left" />
              <Text name="Above" text="Free" size="60,30" anchor="bottom-left" />
            </Panel>
            """);

        // The check makes the texts a third longer, by repeating every third letter.
        Assert.Equal(
            ["Panel.prefab: Narrow: there is no room for \"Setttinngs\"", "Panel.prefab: Above: \"Freee\" covers \"Draaw a ccardd\""],
            TextFit.FindInAll(content));
        Directory.Delete(content, recursive: true);
    }
}
