using System.Collections;

namespace Vantor.DevTools.Dungeons;

/// <summary>A change to the dungeon that is being edited. Each execution has an object of its own.</summary>
public interface ICommand
{
    FinishedEvent OnFinished { get; set; }

    /// <summary>It is done, or nobody waits for it any more.</summary>
    void Interupt();
}

/// <summary>Done at once.</summary>
public abstract class BaseCommand : ICommand
{
    public FinishedEvent OnFinished { get; set; } = new();

    public bool interrupted { get; private set; }

    /// <summary>A command with a result tells it to <see cref="OnFinished"/> itself.</summary>
    public abstract void Execute(object? _body);

    public void Interupt() => interrupted = true;
}

/// <summary>Done over several frames.</summary>
public abstract class BaseAsyncCommand : ICommand
{
    public FinishedEvent OnFinished { get; set; } = new();

    public bool interrupted { get; private set; }

    /// <summary>The steps, while they run.</summary>
    public Routine? key { get; set; }

    public abstract IEnumerator Execute(object? _body);

    public void Interupt() => interrupted = true;
}
