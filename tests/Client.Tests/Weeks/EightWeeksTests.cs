using System.Globalization;

namespace Vantor.Tests.Weeks;

/// <summary>
/// Checks what the game offers new players during eight weeks. Writes the diary of each automatic player to build/weeks; tools/weeks.sh prints them.
/// </summary>
public sealed class EightWeeksTests
{
    [Theory]
    [InlineData("evening")]
    [InlineData("often")]
    [InlineData("seldom")]
    public void Every_player_can_finish_the_story_and_open_the_reward_boxes_of_quests(string name)
    {
        const int weeks = 8;
        const int weeksWithSuccess = 3; // each of the first three weeks must bring a success
        const int weeksWithStages = 5; // the number of weeks in which the player must win new stages
        // A success is a new stage or battle that the player has won, or a new hero. Its event in the diary begins with one of these words.
        string[] successWords = ["stage", "boss", "defence", "hero"];
        using var player = new AutomaticPlayer(Array.Find(Habit.All, habit => habit.Name == name)!);

        player.Play(weeks * 7);

        var folder = Directory.CreateDirectory(Path.Combine(Folders.Shipped, "..", "weeks"));
        File.WriteAllText(Path.Combine(folder.FullName, $"{name}.txt"), player.Report());
        var diary = player.Diary;
        Assert.Equal(0, player.Tables.Get<QuestInfoList>()._List[player.Player.LastMainQuest].NextQuest); // the story is finished
        for (var box = 1; box <= AutomaticPlayer.QuestBoxCount; box++)
        {
            Assert.True(diary.CountBoxes(AutomaticPlayer.Daily, box) > diary.Days.Count / 2, $"box {box} for daily quests");
            Assert.True(diary.CountBoxes(AutomaticPlayer.Weekly, box) > weeks / 2, $"box {box} for weekly quests");
        }
        Assert.All(Enumerable.Range(1, weeksWithSuccess), week =>
            Assert.Contains(diary.News, news => WeekOf(news.Day) == week && Array.Exists(successWords, word => news.Event.StartsWith(word, StringComparison.Ordinal))));
        var stages = diary.News.Where(static news => news.Event.StartsWith("stage", StringComparison.Ordinal));
        Assert.True(stages.DistinctBy(static news => WeekOf(news.Day)).Count() >= weeksWithStages, "The expedition ends too soon.");
        Assert.Empty(diary.Overflows); // days with far more gold or crystal than the storages hold
        Assert.Empty(player.Problems); // errors of the servers

        static int WeekOf(int day) => (day + 6) / 7; // days and weeks are counted from 1
    }

    /// <summary>Used by tools/weeks.sh. The environment variable KEEP contains the name of a habit, a number of days, and the folder for the island.</summary>
    [Fact(Explicit = true)]
    public void Island_is_saved_so_that_a_developer_can_continue_it()
    {
        var arguments = Environment.GetEnvironmentVariable("KEEP")!.Split(' ', 3);
        var days = int.Parse(arguments[1], CultureInfo.InvariantCulture);
        using var player = new AutomaticPlayer(Array.Find(Habit.All, habit => habit.Name == arguments[0])!, days);

        player.Play(days);

        player.SaveTo(arguments[2]);
    }
}
