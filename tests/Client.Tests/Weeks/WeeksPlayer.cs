using System.Net;
using System.Net.Sockets;
using Google.Protobuf;
using GuildTechMsg;
using LoginMsg;
using Vantor.LocalServices;

namespace Vantor.Tests.Weeks;

/// <summary>
/// Plays on the real local servers, without a game in between: asks for whatever brings something, and lets as much time pass as a player
/// needs for it. He claims first, follows his quests, builds, raises heroes, and fights whom he can beat.
/// </summary>
internal sealed partial class WeeksPlayer : IDisposable
{
    private const ulong _user = 100_007; // as accounts have them: the showdown's own rivals have small numbers
    private const int _aDay = 86_400;

    /// <summary>What is earned goes in also where a store is full. Beyond so many of them a currency has lost its worth.</summary>
    private const int _tooManyStores = 4;

    private static readonly ResourceType[] _currencies =
        [ResourceType.RT_Gold, ResourceType.RT_Gem, ResourceType.RT_Crystal, ResourceType.RT_Exp, ResourceType.RT_AccountExp];

    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-weeks-").FullName;
    private readonly TurnedClock _clock = new();
    private readonly Habit _habit;
    private readonly LocalServers _servers;
    private readonly long _firstDay;
    private Session _session = null!;

    /// <summary>Goes up with everything that is earned or paid.</summary>
    private int _moves;
    private long _end;

    /// <param name="daysAgo">When he has begun, for somebody who goes on by the machine's clock.</param>
    public WeeksPlayer(Habit habit, int? daysAgo = null)
    {
        _habit = habit;
        if (daysAgo is { } days)
        {
            _clock.PutBack((_clock.GetUtcNow() - DateTimeOffset.UtcNow.AddDays(-days)).TotalSeconds);
        }
        _firstDay = _clock.Seconds / _aDay;
        _servers = new LocalServers(_folder, time: _clock, log: Complaints.Add, note: _ => _moves++);
        Server.HasTutorial = false;
    }

    public Diary Diary { get; } = new();

    /// <summary>What the servers have to say against all this.</summary>
    public List<string> Complaints { get; } = [];

    public PlayerState Player => _session.Player;

    public DesignTables Tables => Server.Tables;

    private GameServer Server => _servers.Game;

    /// <summary>All but those that are switched off.</summary>
    private IEnumerable<FunctionOpenType> Features => Tables.Get<AccountInfoList>().FunctionInfoList.Where(static feature => feature.Value.OpenDungeon >= 0).Select(static feature => (FunctionOpenType)feature.Key);

    private HomeBase Home => _session.Home;

    private int Level => (int)Player.Role.Level;

    private long Now => _clock.Seconds;

    /// <summary>Until this day. He can go on after it.</summary>
    public void Play(int days)
    {
        for (; Diary.Day <= days; Diary.Day += _habit.Every)
        {
            Diary.Days.Add(Diary.Day);
            foreach (var (hour, minutes) in _habit.Visits)
            {
                _clock.Pass(Math.Max(0, ((_firstDay + Diary.Day - 1) * _aDay) + (hour * 3600) - Now));
                Visit(minutes * 60);
            }
            WriteDay();
        }
    }

    public string Report() => Diary.Read(
    [
        .. Features.Where(feature => !IsOpen(feature)).Select(NameOf),
        .. Tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList.Keys).Where(stage => stage > Player.Expedition.Data.CurStageId).Select(static stage => $"stage {stage}"),
        .. new[] { Daily, Weekly }.SelectMany(kind => Enumerable.Range(1, Boxes).Where(box => !Diary.Boxes.Exists(opened => opened.Kind == kind && opened.Box == box)).Select(box => $"{kind} box {box}")),
    ]);

    /// <summary>Leaves his island to somebody who goes on with it: what the game's folder "server" has.</summary>
    public void Keep(string folder)
    {
        _servers.Dispose();
        foreach (var file in Directory.EnumerateFiles(_folder, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(_folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, true);
        }
    }

    public void Dispose()
    {
        _servers.Dispose();
        Directory.Delete(_folder, true);
    }

    private bool IsOpen(FunctionOpenType feature) => LocalServices.Features.IsOpen(Tables, Player, feature);

    private string NameOf(FunctionOpenType feature) => InEnglish(Tables.Get<AccountInfoList>().FunctionInfoList[(short)feature].NameId);

    private string InEnglish(int text)
    {
        const int english = 2;
        return Tables.GetText(english, text);
    }

    private long Amount(ResourceType type) => Player.Role.Resource[(int)type];

    private long Amount(int item) => _session.Purse.Amount(item);

    private void Visit(int seconds)
    {
        const int untilMoreIsThere = 300;
        const int aWhile = 30;
        using var line = OpenLine();
        _session = Server.Begin(_user, line);
        Server.Do(_session, () =>
        {
            _session.Enter();
            Ask(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());
            _end = Now + seconds;
            for (var next = 0L; Now < _end;)
            {
                if (Now >= next)
                {
                    ClaimAll();
                    next = Now + untilMoreIsThere;
                }
                else if (!(FollowQuests() || Harvest() || UseItems() || Build() || RaiseHeroes() || Shop() || Draw() || Fight()))
                {
                    Diary.Count("idle seconds", aWhile);
                    Pass(aWhile);
                }
            }
        });
        Server.Leave(_session);
    }

    /// <summary>A client that hears everything and remembers nothing.</summary>
    private static ClientLine OpenLine()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var client = new TcpClient();
        client.Connect((IPEndPoint)listener.LocalEndpoint);
        var line = new ClientLine(listener.AcceptSocket());
        _ = client.GetStream().CopyToAsync(Stream.Null).ContinueWith(_ => client.Dispose(), TaskScheduler.Default);
        return line;
    }

    private void Pass(double seconds) => Tally("time", () => _clock.Pass(seconds));

    /// <returns>It has brought or cost something.</returns>
    private bool Ask(IMessage request, string? why = null)
    {
        var moves = _moves;
        Tally(why ?? request.GetType().Name.Replace("MSG_REQUEST_", "").ToLowerInvariant(), () => _session.Answer((int)MessageIds.Of(request.GetType()), request.ToByteArray()));
        return _moves > moves;
    }

    /// <summary>Notes what the player earns and spends by it.</summary>
    private void Tally(string why, Action deed)
    {
        var before = _currencies.Select(Amount).ToArray();
        deed();
        foreach (var (type, had) in _currencies.Zip(before))
        {
            if (Amount(type) - had is not 0 and var change)
            {
                Diary.Count($"{type.ToString()[3..]} {(change > 0 ? "+" : "-")} {why}", Math.Abs(change));
            }
        }
    }

    /// <summary>Its level, its buildings and technologies by theirs, and the treasury.</summary>
    private string DescribeGuild() => Server.Guilds.Of(_user) is not { } guild ? "none"
        : $"{guild.Info.Level} ({string.Join(' ', guild.Territory.BuildData.Select(static building => building.Level))}, {string.Join(' ', guild.Technology.SlotsMap.Values.Select(static slot => slot.Status == SLOTS_STATUS.RtUnlock ? 0 : slot.SkillLv))}, treasury {guild.Info.Money}, {guild.Effects.Effect.Count} in use)";

    private void WriteDay()
    {
        foreach (var feature in Features.Where(IsOpen))
        {
            Diary.Note(NameOf(feature));
        }
        foreach (var hero in Player.Heroes.Data.Where(static hero => !hero.IsLimitHero))
        {
            Diary.Note($"hero {InEnglish(Tables.Get<HeroInfoList>()._List[hero.HeroId].NameId)}");
        }
        foreach (var type in (ResourceType[])[ResourceType.RT_Gold, ResourceType.RT_Crystal])
        {
            if (Amount(type) > _tooManyStores * Home.Capacity((int)type))
            {
                Diary.Overflows.Add($"day {Diary.Day}: {type} {Amount(type)} of {Home.Capacity((int)type)}");
            }
        }
        Diary.Write($"level {Level}, castle {Home.Core.Level + 1}, power {Player.Power.Power}, stage {Player.Expedition.Data.CurStageId}, story {Player.LastMainQuest}, "
            + $"gold {Amount(ResourceType.RT_Gold)}/{Home.Capacity((int)ResourceType.RT_Gold)}, crystal {Amount(ResourceType.RT_Crystal)}/{Home.Capacity((int)ResourceType.RT_Crystal)}, "
            + $"gems {Amount(ResourceType.RT_Gem)}, guild {DescribeGuild()}, heroes {string.Join(' ', Player.Heroes.Data.OrderByDescending(static hero => hero.Level).Take(5).Select(static hero => $"{hero.Level}*{hero.Star}"))}");
    }
}
