/*
 * Tests behaviour graphs in their two forms, the binary `UnitBevFile` and the JSON text of
 * `WMUnitBevFlowScript`. Binary records are compared byte by byte in both directions, and damaged
 * ones must still give the part before the damage. The text form is read through `TableJson`,
 * checked with `FindMistakes`, turned into a `UnitBevFile` by `Build` and saved. `ParseHex` and
 * `Read` prepare the input for the two forms.
 */
using Vantor.ContentBuilder;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.Game.WorldMap;
using Range = Vantor.Data.Scheme.Info.UnitBev.RandomNode.Range;

namespace Vantor.Tables.Tests;

/// <summary>Tests the behaviours of units on the world map, which are graphs of nodes such as "play an animation".</summary>
public sealed class UnitBevTests : IDisposable
{
    /// <summary>
    /// Each test case has its own instance and therefore its own folder, which `Dispose` removes
    /// with its content.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("graphs-").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>Nodes and their expected bytes in hexadecimal: the kind, the id (always 1), then the node's own values.</summary>
    public static TheoryData<Node, string> Records => new()
    {
        { new EntryNode { bevId = 1002 }, "65 01000000 EA030000" },
        { new SplitNode { outputPortCount = 2 }, "67 01000000 02" },
        {
            new CreateEffectNode { effectId = new() { Name = "fx" }, attachParent = EAttachParent.Parent, pos = new() { Value = new Vector3(1, 2, 3) }, rot = new() { Name = "" }, scale = 1, time = 2, entityName = "e", soundId = 7 },
            "68 01000000 01 02 6678 01 00 0000803F 00000040 00004040 01 00 0000803F 00000040 01 65 07000000"
        },
        { new PlayAnimationNode { attacherType = EViewGo.Island, animClipName = "A", paramterName = "b", parameterType = EParameterType.Trigger }, "69 01000000 02 01 41 01 62 09" },
        { new PlayAnimationNode { parameterType = EParameterType.Bool, boolValue = true }, "69 01000000 01 00 00 04 01" },
        { new ProjectileMoveNode { moveType = EMoveType.Parabola, height = 1, targetType = EMoveTargetType.UnitID, target_id = 5, target_time = 2 }, "6A 01000000 00 01 0000803F 02 05000000 00000000 00000000 00000000 00000040" },
        { new TurnToTargetNode { go = EViewGo.Hero, turnWay = ETurnWay.ByQuaternion, target = new() { Value = new Vector3(0, 1, 0) } }, "6B 01000000 01 01 00 00000000 0000803F 00000000" },
        { new CreateTweenerNode { tweenerType = ETweenerType.LocalMoveZ, endValue = new() { Value = 1 }, loopType = 2, time = 1, ease = 3, loops = 4, tweenerName = "t" }, "6C 01000000 00 07 00 0000803F 02000000 0000803F 03000000 04000000 01 74" },
        { new CreateTweenerNode { tweenerType = ETweenerType.LocalMove, endPoint = new() { Value = new Vector3(1, 1, 1) } }, "6C 01000000 00 04 00 0000803F 0000803F 0000803F 02000000 00000000 01000000 00000000 00" },
        { new CreateSequenceNode { tweenerNames = ["a", "b"] }, "6D 01000000 02000000 01 61 01 62" },
        { new RandomNode { ranges = [new Range { min = 0, max = 1 }, new Range { min = 1, max = 2 }] }, "6E 01000000 02 00000000 0000803F 0000803F 00000040" },
        { new SetObjectActiveNode { goType = EGoType.UnitPreset, presetUnitGoType = EViewGo.Emitter, active = true }, "6F 01000000 02 06 01" },
    };

    /// <summary>
    /// Numbers are little-endian, so `bevId` 1002 is EA030000, and a text starts with its length,
    /// so "fx" is 02 6678. A value that can also be given by name has a byte in front: 01 before
    /// the name, as in `effectId`, or 00 before the value, as in `pos`. Some kinds write only what
    /// their type needs: an animation parameter of type `Bool` is followed by its value, a
    /// `Trigger` by nothing, and `LocalMoveZ` has one end number where `LocalMove` has three.
    /// </summary>
    [Theory]
    [MemberData(nameof(Records))]
    public void Nodes_are_written_in_the_format_of_their_kind(Node node, string record)
    {
        node.id = 1;
        // The connection leads to node 2, which isn't in the file. Reading still reports no
        // mistake, so it doesn't check that connected nodes exist.
        var file = new UnitBevFile { Nodes = [node], Connections = [new(1, 0, 2, 1)] };
        // One node, its record, the number of its outputs, and one connection: from node 1, output 0, to node 2, input 1.
        var bytes = ParseHex($"01000000 {record} {node.Outputs.Count:X2} 01000000 01000000 00000000 02000000 01000000");

        Assert.Equal(bytes, file.ToBytes());
        var read = UnitBevFile.Read(bytes);
        Assert.Null(read.Mistake);
        // Compares the members deeply, so a value that is written but not read back into its field
        // is noticed.
        Assert.Equivalent(file, read);
    }

    [Theory]
    [InlineData("", 0, 0)]
    [InlineData("02000000 C7 01000000 64 02000000", 1, 0)] // the second node has the unknown kind 64
    [InlineData("02000000 C7 01000000 67 02000000 02 00 01000000 01000000 00000000 02000000 00000000 03 00000000", 2, 1)] // wrong number of outputs
    [InlineData("FFFFFF7F C7 01000000", 1, 0)] // an impossible number of nodes
    [InlineData("01000000 6D 01000000 FFFFFF7F 01 61", 0, 0)] // an impossible number of names
    [InlineData("01000000 69 01000000 01 FFFFFFFF07 61", 0, 0)] // an impossible length of a name
    public void Damaged_file_is_read_up_to_the_damage(string file, int nodes, int connections)
    {
        // The counter covers only this thread, so tests running in parallel don't disturb it. It
        // works because the file is read synchronously.
        var before = GC.GetAllocatedBytesForCurrentThread();

        var read = UnitBevFile.Read(ParseHex(file));

        Assert.NotNull(read.Mistake);
        // A node counts only once its own values are complete: with the impossible number of names
        // the node itself is dropped, while nodes before the damage are kept.
        Assert.Equal((nodes, connections), (read.Nodes.Count, read.Connections.Count));
        // The limit is 131,072 bytes, far less than an array for the 2,147,483,647 entries that
        // FFFFFF7F announces.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 17); // no memory was reserved for the impossible numbers
    }

    [Fact]
    public void Graph_is_built_from_its_text_file()
    {
        // Nodes refer to each other by name, also to ones that come later. A plain name such as
        // "wait" means input 0, and "wait.abort" means the input `abort`, which is number 1.
        var source = Read("""
            "start": { "Kind": "Entry", "To": { "OnEnter": ["wait", "shot"] } },
            "shot": { "Kind": "CreateEffect", "effectId": "fx", "pos": { "Y": 2 }, "To": { "OnCreate": ["wait.abort"] } },
            "wait": { "Kind": "Delay", "delayTime": 0.5 },
            "dice": { "Kind": "Random", "ranges": ["0~0.3", "0.3~1"] }
            """);
        Assert.Empty(source.FindMistakes());
        // Nodes are numbered in the order of the text: start 1, shot 2, wait 3, dice 4.
        // Connections follow the order in the `To` lists, so the one to "wait" comes before the
        // one to "shot".
        var file = source.Build();
        // The text of the node has no `bevId`; 1002 is the key of the behaviour, which `Read` puts
        // around the nodes.
        Assert.Equal(1002, Assert.IsType<EntryNode>(file.Nodes[0]).bevId);
        Assert.Equal(("fx", 2), (((CreateEffectNode)file.Nodes[1]).effectId.Name, ((CreateEffectNode)file.Nodes[1]).pos.Value.Y));
        // Each connection: the node and its output, then the next node and its input. Nodes count from 1, outputs and inputs from 0.
        Assert.Equal([new(1, 0, 3, 0), new(1, 0, 2, 0), new(2, 0, 3, 1)], file.Connections);
        Assert.Equal([(0, 0.3f), (0.3f, 1)], ((RandomNode)file.Nodes[3]).ranges.Select(static range => (range.min, range.max)));
        var range = RandomNode.ParseStr("~0.5");
        Assert.Equal((0, 0), (range.min, range.max)); // a range without a minimum can't be read, and becomes an empty one
        var written = Path.Combine(_folder, "graphs.bytes");
        source.SerializeToBinaryFile(written);
        // Saving from the text must give the same bytes as building the graph and converting it.
        Assert.Equal(file.ToBytes(), File.ReadAllBytes(written));

        // This graph has three mistakes at once: no Entry node, a target that doesn't exist and an
        // unknown output. `OnStart` is reported although its list is empty, so output names are
        // checked even without targets.
        Assert.Equal(
            ["Behaviours.1002: a behaviour needs exactly one node of the kind Entry", "Behaviours.1002.wait.To: there is no node or input shot", "Behaviours.1002.wait.To: this node has no output OnStart, only OnEnd, OnAbort"],
            Read("""  "wait": { "Kind": "Delay", "To": { "OnEnd": ["shot"], "OnStart": [] } }  """).FindMistakes().Select(mistake => $"{mistake.Place}: {mistake.Mistake}"));
    }

    /// <summary>
    /// Wraps the nodes in a behaviour with the key 1002 and overwrites the text file of an earlier
    /// call. The result doesn't depend on `FindMistakes`, so mistakes in the graph don't stop the
    /// reading.
    /// </summary>
    private WMUnitBevFlowScript Read(string nodes)
    {
        var file = Path.Combine(_folder, WMUnitBevFlowScript.FileName);
        File.WriteAllText(file, $$"""{ "Behaviours": { "1002": { {{nodes}} } } }""");
        return TableJson.Read<WMUnitBevFlowScript>(file);
    }

    /// <summary>
    /// Drops spaces and other separators, so records can be grouped for reading. An odd number of
    /// digits throws a `FormatException`.
    /// </summary>
    private static byte[] ParseHex(string hex) => Convert.FromHexString(string.Concat(hex.Where(char.IsAsciiHexDigit)));
}
