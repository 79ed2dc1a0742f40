using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Services;

namespace Vantor.Battle.Processing;

/// <summary>Draws random values for behaviours. All devices in a battle draw the same values.</summary>
public sealed class ProcessingSys_Random : ProcessingSys<CompEvent_Random, Struct_Random>
{
    /// <summary>
    /// Greatest number of values that an action draws, although only the first is used. Don't change this number: devices with another version of the game
    /// would then draw other values.
    /// </summary>
    private const int _drawCount = 10;

    [Injected] private readonly Comp_DataMgr? comp_Data = null;
    private Random? _random;

    protected override void Execute(in Struct_Random action)
    {
        if (action.randomSet is not { Count: > 0 } values)
        {
            Fail(action, ErrorMsgEnum.OUT_OF_BOUNDARY(0));
            return;
        }
        _random ??= new Random(comp_Data!.randomSeed);
        using var draw = new RandomController<float>(values, action.randomWeight ?? [], _drawCount);
        Done(action, ((E_AnimRandomType)action.eFunction == E_AnimRandomType.Weight ? draw.WeightRandomExtract(_random) : draw.RandomExtract(_random))[0]);
    }
}
