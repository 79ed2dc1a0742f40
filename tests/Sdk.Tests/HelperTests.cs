using System.Globalization;
using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

/// <summary>Tests the SDK's small helpers for texts, times, files and tasks.</summary>
public sealed partial class HelperTests
{
    /// <summary>A version text has three numbers. A build number can follow, and an update number after "KX".</summary>
    [Theory]
    [InlineData("1.4.2.311 KX5", "1.4.2+311 with KX5", "1.4.2+311 (with KX5)")]
    [InlineData("1.4.2", "1.4.2+1.4.2", "1.4.2+1.4.2")] // the three numbers also take the place of a missing build number
    [InlineData("1.4.2.311 build KXKX9", "1.4.2+311 with KX9", "1.4.2+311 (with KX9)")] // other words and a repeated "KX" are ignored
    [InlineData("2.0.0-beta.1", "2.0.0-beta.1", "2.0.0-beta.1")]
    public void Version_is_formatted_for_each_use(string text, string codebase, string agent)
    {
        var version = VantorVersion.Read(text);
        Assert.Equal((codebase, agent, text), (version.GenerateCodebase(), version.GenerateUA(), version.GenerateProduct()));
    }

    [Fact]
    public void Texts_are_escaped_for_requests()
    {
        Assert.Equal("a+b%3ac%2bd", URLEncodeHelper.EscapeURL("a b:c+d", isPlusForSpace: true));
        Assert.Equal("a%20b:c%2bd", URLEncodeHelper.EscapeURL("a b:c+d"));
        Assert.Equal("a%20b%3Ac%2Bd", URLEncodeHelper.EscapeData("a b:c+d", isUpper: true));
        Assert.Equal("""{"model":"XY1"}""", new JsonObject { ["model"] = "X Y 1" }.ToSimpleString()); // without any spaces, as the services expect
    }

    [Fact]
    public void Parameters_are_signed_in_the_order_that_the_services_expect()
    {
        static string Order(params string[] names) => HTTPParamsSignHelper.BuildOrderSignDatas(names.Select(static name => KeyValuePair.Create(name, "1")));
        // Sorted by name. If one name begins with another, the two keep their order.
        Assert.Equal("ab=1&a=1&b=1", Order("b", "ab", "a"));
        Assert.Equal("Resource=1&Vantor-GameId=1&a=1", Order("a", "Vantor-GameId", "Resource"));
        Assert.Equal("fce4da27f94a73eeae469d798eae1823", new HTTPParamsSignWithHmacMD5Helper("key").SignByOrderAsc([new("c", "3"), new("b", "2")]));
    }

    [Fact]
    public void Background_task_returns_its_result_on_the_main_thread()
    {
        var platform = new Headless();
        Loop.Start(platform);
        var work = new Halving(new SceneObject("sdk").AddComponent<VantorBehaviour>());
        work.Excute(0); // fails, so there is no result
        work.Excute(8);
        TestWait.Until(() =>
        {
            platform.RunFrame(0.1);
            return work.Results.Count > 0;
        });
        Assert.Equal([(4, Environment.CurrentManagedThreadId)], work.Results);
        Assert.NotEqual(Environment.CurrentManagedThreadId, work.Thread);
        Loop.Stop();
    }

    /// <param name="isMorrow">The result of IsMorrow: whether the past time was yesterday. Always false in the last second of a day.</param>
    /// <param name="isOver">The result of DoesExceedOneNaturalDay: whether the day of the past time is over.</param>
    [Theory]
    [InlineData("2023-12-31 23:59:59", "2024-01-01 00:00:00", true, true)]
    [InlineData("2023-12-31 23:59:59", "2024-01-01 23:59:58", true, true)]
    [InlineData("2023-12-31 00:00:00", "2024-01-01 23:59:59", false, true)]
    [InlineData("2024-01-01 00:00:00", "2024-01-01 23:59:59", false, false)]
    public void Days_follow_the_players_time_zone(string past, string now, bool isMorrow, bool isOver)
    {
        SystemClockHelper.Clock = new FixedClock(Read(now));
        var time = DateTimeHelper.GetTimeStampFromDateTimeOffset(Read(past));
        Assert.Equal(past, DateTimeHelper.ToDefaultString(DateTimeHelper.GetDateTimeFromTimeStamp(time), FixedClock.Format));
        Assert.Equal((isMorrow, isOver), (DateTimeHelper.IsMorrow(time), DateTimeHelper.DoesExceedOneNaturalDay(time)));
        Shared.Reset(); // sets the SDK's clock back to the default

        static DateTimeOffset Read(string text) => DateTimeOffset.Parse(text + FixedClock.Offset, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void Files_are_copied_by_pattern_and_packed_without_folders()
    {
        var folder = Directory.CreateTempSubdirectory("files-").FullName;
        var (from, to, zip) = (Path.Combine(folder, "from"), Path.Combine(folder, "to"), Path.Combine(folder, "all.zip"));
        foreach (var file in (string[])["a.txt", "b.log", "x/a.txt"])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(from, file))!);
            File.WriteAllText(Path.Combine(from, file), file);
        }
        Assert.True(DirectoryHelper.CopyFolder(from, to, "*.txt") && DirectoryHelper.CopyFolder(from, to, "*.txt"));
        Assert.Equal(["to/a.txt"], Directory.GetFiles(to, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')));
        Assert.Equal((true, false, false), (DirectoryHelper.ContainFiles(to, "*.txt"), DirectoryHelper.ContainFiles(to, "*.log"), DirectoryHelper.ContainFiles(zip, "*")));
        Assert.False(DirectoryHelper.CopyFolder(zip, to, "*"));

        Assert.True(ZipHelper.CreateZip(from, zip));
        Assert.False(ZipHelper.CreateZip(Path.Combine(from, "none"), zip)); // the existing archive isn't touched
        using (var archive = ZipFile.OpenRead(zip))
        {
            Assert.Equal(["a.txt", "a.txt", "b.log"], archive.Entries.Select(static entry => entry.FullName).Order());
            Assert.Equal(["a.txt", "b.log", "x/a.txt"], archive.Entries.Select(static entry => new StreamReader(entry.Open()).ReadToEnd()).Order());
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Missing_or_wrong_values_are_read_as_defaults()
    {
        var value = JsonNode.Parse("""{ "number": 5, "numbers": [1, 2, "x", 3], "texts": ["a", 1] }""")!;
        Assert.Equal((5, 0, 0), (value.GetInt("number"), value.GetInt("texts"), value.GetInt("none")));
        Assert.Equal([1, 2], value.GetIntArray("numbers")); // only the numbers before the first wrong value
        Assert.Equal(["a", "1"], value.GetStringArray("texts"));
        Assert.Equal([], value.GetStringArray("number").Concat(value.GetStringArray("none")));
        Assert.Equal(("x", ""), (value["numbers"]!.AsArray().GetString(2), value["numbers"]!.AsArray().GetString(4)));
    }

    [Fact]
    public void Settings_are_described_for_the_log()
    {
        Assert.Equal("1,2,", ArraysHelper.ToString<int?>([1, null, 2]));
        Assert.Equal(
            "VantorID{ eventNameFilters=, maxRecordCount=100, maxCacheSize=1, sendInternal=30, eventLevel=511, VantorIDs=7,}",
            new VantorIDConfig(["7"], EventStrategyConfig.Resolve("VantorID", [], [])).ToString());
    }

    [Fact]
    public void Ip_addresses_are_written_as_text()
    {
        Assert.Equal(("0.0.0.0", "1.2.3.4"), (IPHelper.LongToIp(0), IPHelper.LongToIp(0x7_0102_0304))); // only the lower 32 bits count
    }

    [Fact]
    public void System_languages_have_english_names() =>
        Assert.Equal(["French", "ChineseTraditional", "Unknown"], ((string[])["fr-CA", "zh-HK", "xx"]).Select(SystemLanguage.NameOf));

    [Fact]
    public void Module_can_replace_the_device_id()
    {
        _ = new TestModule(new(DeviceId: "another"));
        Assert.Equal("another", UDIDManager.GetUDID());
        Shared.Reset(); // removes the SDK's singletons
    }

    [Theory]
    [InlineData("", "_")] // at least one character
    [InlineData("____", "____")]
    public void Underline_is_as_long_as_its_text(string text, string line)
    {
        Loop.Start(new Headless());
        var label = new SceneObject("Text", new RectTransform()).AddComponent<Label>();
        label.Text = text;
        VantorInformingBehaviour.CreateTextUnderLine(label);
        Assert.Equal(line, label.Transform.Child(0).Owner.GetComponent<Label>()!.Text);
        Loop.Stop();
    }

    [Fact]
    public void Damaged_cached_answer_loses_its_tag()
    {
        var folder = Directory.CreateTempSubdirectory("answers-").FullName;
        var answers = new HttpReponseCacher(Path.Combine(folder, "cache"));
        answers.CacheHttpResponse("a?1", "tag", "text");
        Assert.Equal(("tag", "text", ""), (answers.ReadETagFromCache("a?1"), answers.ReadResponseFromCache("a?1"), answers.ReadETagFromCache("a?2")));
        var file = Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Single();
        File.WriteAllText(file, File.ReadAllText(file).Replace("\"text\"", "\"test\"")); // damages the saved answer
        Assert.Equal(("", "test"), (answers.ReadETagFromCache("a?1"), answers.ReadResponseFromCache("a?1"))); // without the tag, the server sends the answer again

        answers.CacheHttpResponse("a?1", tag: null, "text"); // the server has sent no tag, which the file shows as null
        Assert.Contains("null", File.ReadAllText(file));
        Assert.Equal("", answers.ReadETagFromCache("a?1"));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Halves a number in the background. Fails for 0.</summary>
    private sealed class Halving(VantorBehaviour behaviour) : AsyncTask<int, int>(behaviour)
    {
        public int Thread { get; private set; }

        public List<(int Result, int Thread)> Results { get; } = [];

        protected override int DoInBackground(int parameters)
        {
            Thread = Environment.CurrentManagedThreadId;
            return parameters == 0 ? throw new InvalidOperationException("nothing to halve") : parameters / 2;
        }

        protected override void OnPostExecute(int result) => Results.Add((result, Environment.CurrentManagedThreadId));
    }

    private sealed class TestModule(VantorContent content) : AbstractBaseModule(content);

    private sealed class FixedClock(DateTimeOffset now) : TimeProvider
    {
        public const string Format = "yyyy-MM-dd HH:mm:ss";
        public const string Offset = " +09:00";

        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("Far", TimeSpan.FromHours(9), "Far", "Far");

        public override DateTimeOffset GetUtcNow() => now.ToUniversalTime();
    }
}
