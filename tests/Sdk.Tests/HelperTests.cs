using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

public sealed class HelperTests
{
    [Theory]
    [InlineData("1.4.2.311 KX5", "1.4.2+311 with KX5", "1.4.2+311 (with KX5)")]
    [InlineData("1.4.2", "1.4.2+1.4.2", "1.4.2+1.4.2")]
    [InlineData("1.4.2.311 build KXKX9", "1.4.2+311 with KX9", "1.4.2+311 (with KX9)")]
    [InlineData("2.0.0-beta.1", "2.0.0-beta.1", "2.0.0-beta.1")]
    public void A_version_is_written_in_several_ways(string text, string codebase, string agent)
    {
        var version = VantorVersion.Read(text);
        Assert.Equal((codebase, agent, text), (version.GenerateCodebase(), version.GenerateUA(), version.GenerateProduct()));
    }

    [Fact]
    public void Texts_travel_in_plain_letters()
    {
        Assert.Equal("a+b%3ac%2bd", URLEncodeHelper.EscapeURL("a b:c+d", isPlusForSpace: true));
        Assert.Equal("a%20b:c%2bd", URLEncodeHelper.EscapeURL("a b:c+d"));
        Assert.Equal("a%20b%3Ac%2Bd", URLEncodeHelper.EscapeData("a b:c+d", isUpper: true));
        Assert.Equal("""{"model":"XY1"}""", new JsonObject { ["model"] = "X Y 1" }.ToSimpleString()); // the services know devices and papers so
    }

    [Fact]
    public void Parameters_are_signed_in_the_order_that_the_services_expect()
    {
        static string Order(params string[] names) => HTTPParamsSignHelper.BuildOrderSignDatas(names.Select(static name => KeyValuePair.Create(name, "1")));
        Assert.Equal("ab=1&a=1&b=1", Order("b", "ab", "a"));
        Assert.Equal("Resource=1&Vantor-GameId=1&a=1", Order("a", "Vantor-GameId", "Resource"));
        Assert.Equal("fce4da27f94a73eeae469d798eae1823", new HTTPParamsSignWithHmacMD5Helper("key").SignByOrderAsc([new("c", "3"), new("b", "2")]));
    }

    [Fact]
    public void Work_for_the_main_thread_runs_one_piece_a_frame_and_later_work_when_it_is_due()
    {
        var platform = new Headless();
        Loop.Start(platform);
        var done = new List<string>();
        var behaviour = new SceneObject("sdk").AddComponent<VantorBehaviour>();
        Action later = () => done.Add("later");
        behaviour.AddTimerTask(later, 1);
        behaviour.AddTimerTask(later, 1);
        behaviour.RemoveTimerTask(later);
        behaviour.AddRunnable(() => done.Add("first"));
        Action never = () => done.Add("never");
        behaviour.AddRunnable(never);
        behaviour.AddRunnable(() => done.Add("second"));
        behaviour.RemoveRunnable(never);
        platform.Turn(0.1);
        Assert.Equal(["first"], done);
        platform.Turn(0.1);
        Assert.Equal(["first", "second"], done);
        platform.Turn(1);
        platform.Turn(1);
        Assert.Equal(["first", "second", "later"], done);

        var timer = new Timer(behaviour);
        timer.Schedule(() => done.Add("again"), 1);
        Pass(1.2);
        timer.Cancel();
        timer.Schedule(() => done.Add("again"), 1);
        Pass(2);
        Assert.Equal(2, done.Count(static what => what == "again"));
        timer = new Timer(behaviour);
        timer.Cancel();
        timer.Schedule(() => done.Add("never"), 1);
        Assert.DoesNotContain("never", done);

        var delayer = new Delayer(behaviour);
        for (var i = 0; i < 2; i++)
        {
            delayer.Schedule(() => done.Add("once"), 1);
            delayer.Schedule(() => done.Add("once"), 1);
            Pass(1.2);
            Assert.Equal(i + 1, done.Count(static what => what == "once"));
        }
        delayer.Schedule(() => done.Add("once"), 1);
        delayer.Cancel();
        Pass(1.2);
        delayer.Schedule(() => done.Add("once"), 1);
        Pass(1.2);
        Assert.Equal(2, done.Count(static what => what == "once"));
        Loop.Stop();

        void Pass(double seconds)
        {
            for (var left = seconds; left > 0; left -= 0.1)
            {
                platform.Turn(0.1);
            }
        }
    }

    [Fact]
    public void A_damaged_answer_is_asked_for_anew()
    {
        var folder = Directory.CreateTempSubdirectory("answers-").FullName;
        var answers = new HttpReponseCacher(Path.Combine(folder, "cache"));
        answers.CacheHttpResponse("a?1", "tag", "text");
        Assert.Equal(("tag", "text", ""), (answers.ReadETagFromCache("a?1"), answers.ReadResponseFromCache("a?1"), answers.ReadETagFromCache("a?2")));
        var file = Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Single();
        answers.CacheHttpResponse("a?1", null, "text");
        Assert.Contains("null", File.ReadAllText(file));
        File.WriteAllText(file, File.ReadAllText(file).Replace("\"text\"", "\"test\""));
        Assert.Equal(("", "test"), (answers.ReadETagFromCache("a?1"), answers.ReadResponseFromCache("a?1")));
        Directory.Delete(folder, recursive: true);
    }
}
