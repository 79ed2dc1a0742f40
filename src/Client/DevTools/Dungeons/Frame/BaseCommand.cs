using System.Collections;

namespace Vantor.DevTools.Dungeons;

/// <summary>Something that the dungeon editor does, such as creating a plot. Each execution has its own command object.</summary>
public interface ICommand
{
    /// <summary>Raised when the command is done, with its results.</summary>
    FinishedEvent OnFinished { get; set; }

    /// <summary>Called when the command is done, has failed or is stopped.</summary>
    void Interupt();
}

/// <summary>A command that is executed at once.</summary>
public abstract class BaseCommand : ICommand
{
    public FinishedEvent OnFinished { get; set; } = new();

    /// <summary>Whether the command is done or was stopped.</summary>
    public bool interrupted { get; private set; }

    /// <summary>Executes the command. A command with a result raises <see cref="OnFinished"/> itself; for others, the caller does.</summary>
    /// <param name="_body">The command's argument, such as the building to create; null if it needs none.</param>
    public abstract void Execute(object? _body);

    public void Interupt() => interrupted = true;
}

/// <summary>A command that is executed over several frames.</summary>
public abstract class BaseAsyncCommand : ICommand
{
    public FinishedEvent OnFinished { get; set; } = new();

    /// <summary>Whether the command is done or was stopped.</summary>
    public bool interrupted { get; private set; }

    /// <summary>The running routine of the command.</summary>
    public Routine? key { get; set; }

    /// <param name="_body">The command's argument, such as the building to create; null if it needs none.</param>
    public abstract IEnumerator Execute(object? _body);

    public void Interupt() => interrupted = true;
}
