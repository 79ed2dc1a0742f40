using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Processes the start and end nodes of behaviours, which only have to be reported as done.</summary>
public sealed class ProcessingSys_Start_End : ProcessingSys<CompEvent_EndOver, Struct_EndOver>
{
    private static readonly Step<Struct_StartUp> _begin = static (ref action) =>
    {
        Done(action);
        return false; // the action doesn't continue in the next tick
    };

    [Injected] private readonly EntityFilter<CompEvent_StartUp>? _startEvents = null;

    public override void Run()
    {
        Run(_startEvents!, _begin);
        base.Run();
    }

    protected override void Execute(in Struct_EndOver action) => Done(action);
}
