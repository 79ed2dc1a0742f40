using System.Reflection;
using Vantor.Data.Config;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;
using Vantor.Data.UI;

namespace Vantor.Tables.Tests;

/// <summary>Tests the binary format of the design tables.</summary>
public sealed class CodecTests : IDisposable
{
    private readonly string _file = Path.Combine(Path.GetTempPath(), $"table-{Environment.ProcessId}.txt");
    private readonly SerializeClass _codec = SerializeClass.GetInstance();

    public static TheoryData<Type> Tables => [.. typeof(TableAttribute).Assembly.GetTypes().Where(type => type.IsDefined(typeof(TableAttribute))).OrderBy(type => type.Name)];

    public void Dispose() => File.Delete(_file);

    [Theory]
    [MemberData(nameof(Tables))]
    public void Tables_are_read_completely_or_not_at_all(Type type)
    {
        var bytes = Save(SampleTable.Create(type));

        var read = Activator.CreateInstance(type)!;
        _codec.Read([.. bytes, 1], read); // a byte after the table is ignored
        Assert.Equal(bytes, Save(read));

        var unchanged = Activator.CreateInstance(type)!;
        var error = Assert.ThrowsAny<Exception>(() => _codec.Read(bytes[..^1], unchanged));
        Assert.StartsWith(type.Name + ": ", error.Message);
        if (!type.GetCustomAttribute<TableAttribute>()!.KeepsPartialRead)
        {
            Assert.Equivalent(Activator.CreateInstance(type), unchanged);
        }
    }

    [Theory]
    [MemberData(nameof(Tables))]
    public void Emptied_table_equals_a_file_without_rows(Type type)
    {
        var (read, emptied) = (Activator.CreateInstance(type)!, SampleTable.Create(type));
        _codec.Read(new byte[4096], read);
        // The codec's method Empty keeps arrays, so both tables get the same ones.
        foreach (var array in type.GetFields().Where(field => field.FieldType.IsArray))
        {
            array.SetValue(emptied, array.GetValue(read));
        }
        _codec.Empty(emptied);
        Assert.Equivalent(read, emptied, strict: true);
    }

    [Fact]
    public void No_table_is_missing() => Assert.Equal(114, Tables.Count);

    /// <summary>An empty table still has its single values, and the count 0 for each list or dictionary. The length is in bytes.</summary>
    [Theory]
    [InlineData(typeof(GuildInfo), 132)]
    [InlineData(typeof(ArenaInfo), 22)]
    [InlineData(typeof(AccountInfoList), 16)]
    [InlineData(typeof(RaceGiftListInfo), 12)]
    [InlineData(typeof(KingExpedtionInfo), 8)]
    [InlineData(typeof(TipInfo), 4)]
    public void Empty_table_has_its_minimum_length(Type type, int length)
    {
        var table = Activator.CreateInstance(type)!;
        _codec.Read(new byte[length], table);

        Assert.Equal(new byte[length], Save(table));
        Assert.ThrowsAny<Exception>(() => _codec.Read(new byte[length - 1], table));
    }

    [Fact]
    public void Tables_are_written_in_the_expected_format()
    {
        Assert.Equal("02000000 E9030000 E9030000 28000000 28000000 EA030000 EA030000 32000000 1E000000", SaveAsHex(new MapInfoList
        {
            _List = new() { [1001] = new() { Id = 1001, w = 40, h = 40 }, [1002] = new() { Id = 1002, w = 50, h = 30 } },
        }));
        Assert.Equal("01000000 05000000 01000000 01000000 0A000000", SaveAsHex(new ShopInfoList { _List = new() { [5] = new() { _List = new() { [1] = new() { Number = 10 } } } } }));
        // Inherited members come after the record's own members.
        Assert.Equal("01000000 07000000 0000C03F 00000000 00000000 09000000 00000000", SaveAsHex(new UIAnimationInfoALL
        {
            _DoTween_List = new() { [7] = new() { Duration = 1.5f, _List = [], Type = 9 } },
            _Curve_List = [],
        }));
    }

    [Fact]
    public void Later_row_replaces_one_with_the_same_key()
    {
        // A shop with the id 5 and two rows. Both have the id 1, and their numbers are 10 and 11.
        var shops = new ShopInfoList();
        _codec.Read_ShopInfoList(Convert.FromHexString("01000000050000000200000001000000" + "0A000000" + "01000000" + "0B000000"), shops);

        Assert.Equal(11, Assert.Single(shops._List[5]._List).Value.Number);
    }

    [Fact]
    public void Null_array_is_written_only_if_marked_with_AbsentIsEmpty()
    {
        var treasures = new TreasureMapInfoList { _List = new() { [1] = new() { ItemId = 3 } } }; // the array RewardIcon is null, and marked with [AbsentIsEmpty]
        _codec.Read_TreasureMapInfoList(Save(treasures), treasures);
        Assert.Null(treasures._List[1].RewardIcon);

        var buildings = new BuildingInfoList();
        _codec.Read_BuildingInfoList(new byte[28], buildings); // no rows: the count 0 for each of the seven dictionaries
        var before = Save(buildings);
        buildings._List.Add(1, new BuildingBaseInfo()); // the array BuildingFuncNameIds is null, and not marked
        Assert.Throws<NullReferenceException>(() => Save(buildings));
        Assert.Equal(before, File.ReadAllBytes(_file));
    }

    [Theory]
    [InlineData("FFFFFF7F")] // more rows than the file has bytes
    [InlineData("01000000 05000000 FFFFFF7F")] // one shop with the id 5, which has more rows than the file has bytes
    [InlineData("01000000 05000000 FFFFFF7F 61")] // the same, with a first row that isn't empty
    public void Invalid_row_counts_do_not_allocate_memory(string start)
    {
        var file = new byte[1 << 20];
        Convert.FromHexString(start.Replace(" ", "")).CopyTo(file, 0);
        var before = GC.GetAllocatedBytesForCurrentThread();

        Assert.Throws<IndexOutOfRangeException>(() => _codec.Read_ShopInfoList(file, new ShopInfoList()));
        // One row with the id 5, whose text has a length of -1.
        Assert.Throws<ArgumentOutOfRangeException>(() => _codec.Read_ResourcesFullName(Convert.FromHexString("0100000005000000FFFFFFFF"), new()));

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public void Truncated_configuration_is_read_as_far_as_possible()
    {
        var config = new ConfigInfo();
        Assert.Throws<IndexOutOfRangeException>(() => _codec.Read_ConfigInfo([7, 0, 0, 0], config));
        Assert.Equal((7, "0"), (config.ABVersion, config.APPVersion));
    }

    private byte[] Save(object table)
    {
        _codec.Save(_file, table);
        return File.ReadAllBytes(_file);
    }

    private string SaveAsHex(object table) => string.Join(' ', Save(table).Chunk(4).Select(Convert.ToHexString));
}
