/*
 * Runs `TableJson` on a temporary file that each test writes for itself. The tests cover values
 * that the text leaves out, the wording and position of error messages, and a round trip through
 * `ToSingleLine` and `Read`. xUnit creates a new instance for each test case and disposes it
 * afterwards, so no case sees the file of another.
 */
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;

namespace Vantor.Tables.Tests;

/// <summary>Tests how design tables are read from JSON and written to it.</summary>
public sealed class TableJsonTests : IDisposable
{
    /// <summary>
    /// The process id keeps test runs that happen at the same time from writing to the same file.
    /// </summary>
    private readonly string _file = Path.Combine(Path.GetTempPath(), $"table-{Environment.ProcessId}.json");

    public void Dispose() => File.Delete(_file);

    [Fact]
    public void Omitted_values_get_defaults()
    {
        // The text also has a comment and trailing commas, which the reader must accept.
        File.WriteAllText(_file, """
            {
              // the first hero
              "_List": { "2001": { "Quality": 3, "StartInfoList": [{ "Hp": 100 }], }, },
            }
            """);

        var heroes = TableJson.Read<HeroInfoList>(_file);

        var hero = heroes._List[2001];
        // `Id` isn't in the text: it is taken from the key, 2001.
        Assert.Equal((2001, 3, "", 100), (hero.Id, hero.Quality, hero.Team, hero.StartInfoList[0].Hp));
        Assert.Empty(hero.StartInfoList[0].UpStarItem);
        Assert.Empty(heroes._LimitList);
    }

    [Theory]
    [InlineData("""{ "2001": { "Qualty": 3 } }""", ":4: _List.2001.Qualty: there is no member `Qualty` here")]
    [InlineData("""{ "2001": { "Quality": 300 } }""", ":4: _List.2001.Quality: it must be a whole number from 0 to 255")]
    [InlineData("""{ "2001": { "StartInfoList": {} } }""", ":4: _List.2001.StartInfoList: it must be a list in [ ]")]
    [InlineData("""{ "2001": { "Quality": 3, "Quality": 4 } }""", ":4: _List.2001.Quality: it stands here twice")]
    [InlineData("""{ "2001": {}, "2001": {} }""", ":4: _List.2001: it stands here twice")]
    [InlineData("{ \"2001\": {}\n\"2002\": {} }", ":5: _List: is a comma missing here or in the line before?")]
    [InlineData("""{ "2001": { "Id": 2002 } }""", ":4: _List.2001.Id: the id is 2002, but the key is 2001")]
    [InlineData("""{ "2001": { "StartInfoList": [null] } }""", ":4: _List.2001.StartInfoList: it contains null")]
    [InlineData("""{ "2001": { "Quality": 3 }""", ":5: a closing } or ] is missing")]
    public void Mistake_is_reported_with_file_line_and_path_in_the_table(string rows, string message)
    {
        File.WriteAllText(_file, "{\n\n\"_List\":\n" + rows + "\n}");

        Assert.StartsWith(_file + message, Assert.Throws<TableJsonException>(() => TableJson.Read<HeroInfoList>(_file)).Message);
    }

    [Fact]
    public void Written_table_is_read_back_unchanged()
    {
        var dungeon = new DungeonInfo { Id = 7, Name = "黑森林", Coefficient = 1.5f };
        // Zero differs from the default of `Star`, which is 1. If the writer left out zeros,
        // `Star` would come back as 1.
        dungeon.DungeonBuildingInfoList.Add(new DungeonBuildingInfo { PosX = 3, soldier = new() { Star = 0 } });

        File.WriteAllText(_file, TableJson.ToSingleLine(new DungeonInfoList { _List = { [7] = dungeon } }));
        var read = TableJson.Read<DungeonInfoList>(_file)._List[7];

        // Chinese characters must stay readable in the file instead of becoming escape sequences.
        Assert.Contains("黑森林", File.ReadAllText(_file));
        Assert.Equal(1.5f, read.Coefficient);
        // Star and CharacterLevel are 1 unless they are set.
        Assert.Equal((3, 0, 1), (read.DungeonBuildingInfoList[0].PosX, read.DungeonBuildingInfoList[0].soldier!.Star, read.DungeonBuildingInfoList[0].soldier!.CharacterLevel));
    }
}
