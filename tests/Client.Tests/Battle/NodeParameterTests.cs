using Vantor.Battle.Behaviours;
using Vantor.Battle.Components.Events;

namespace Vantor.Tests.Battle;

/// <summary>Tests the parameters of behaviour nodes, which are texts in the design tables, and values in the graphs of the behaviour editor.</summary>
public sealed partial class NodeParameterTests
{
    [Theory]
    [InlineData(" TRUE ", true)]
    [InlineData(1, true)]
    [InlineData("0.5", 0.5f)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(" -3", -3)]
    [InlineData("1", E_Executor.Recipient)]
    [InlineData("Recipient", E_Executor.Recipient)]
    [InlineData(7, "7")]
    public void Parameters_can_be_texts_or_values<T>(object value, T expected) =>
        Assert.Equal(expected, InternalProcessSys.ReadParameter<T>(new() { ["name"] = value }, "name"));

    [Fact]
    public void Invalid_parameters_throw_and_missing_ones_have_defaults()
    {
        Dictionary<string, object?> parameters = new() { ["one"] = "1", ["share"] = "1.5", ["lowerCase"] = "recipient" };
        Assert.Throws<FormatException>(() => InternalProcessSys.ReadParameter<bool>(parameters, "one"));
        Assert.Throws<FormatException>(() => InternalProcessSys.ReadParameter<int>(parameters, "share"));
        Assert.Throws<ArgumentException>(() => InternalProcessSys.ReadParameter<E_Executor>(parameters, "lowerCase"));
        Assert.Equal((false, 0, null), (InternalProcessSys.ReadParameter<bool>(parameters, "other"), InternalProcessSys.ReadParameter<int>(null, "one"), InternalProcessSys.ReadParameter<string>(parameters, "other")));
    }

    [Theory]
    [InlineData(null, false, 1)]
    [InlineData(2f, true, 2)]
    public void Behaviour_speed_defaults_to_one(float? value, bool isSet, float expected)
    {
        Dictionary<string, object?>? flow = null; // the values that all nodes of a behaviour share
        if (value != null)
        {
            InternalProcessSys.WriteParameter(ref flow, "ChainSpd", value.Value);
        }
        Assert.Equal(isSet, InternalProcessSys.GetChainSpd(new CompEvent_InternalNode { flow = flow }, out var speed));
        Assert.Equal(expected, speed);
    }

    /// <summary>The executor of a node is the entity that the node acts on.</summary>
    [Theory]
    [InlineData(E_Executor.Caster, null, 5)]
    [InlineData(E_Executor.Recipient, null, 11)]
    [InlineData(E_Executor.Recipient, "7", 12)] // "7" is an index; there are only two recipients, so the last one is used
    [InlineData(E_Executor.BeCreated, "shot", 31)]
    [InlineData(E_Executor.BeCreated, "smoke", -1)]
    [InlineData(E_Executor.Static, "MainCamera", 8)]
    public void Node_executor_is_found_by_kind_and_name(E_Executor executor, string? name, int markId) => Assert.Equal(markId, InternalProcessSys.GetExecutorId(new CompEvent_InternalNode
    {
        flow = new() { ["CasterID"] = 5, ["RecipientID"] = new[] { 11, 12 }, ["MainCamera"] = 8, [InternalProcessSys.EntityDic] = new Dictionary<string, int> { ["shot"] = 31 } },
    }, executor, name));
}
