using System.Collections;
using Utils.Collections;

namespace Vantor.DevTools.Dungeons;

/// <summary>Executes the commands of the dungeon editor, and keeps a list of the running ones.</summary>
public sealed class DEController
{
    private readonly TList<ICommand> commands = new();

    /// <summary>The component that runs the routines of asynchronous commands.</summary>
    public Component? Host { get; set; }

    /// <summary>Executes a command at once.</summary>
    /// <param name="_body">The command's argument, whose type depends on the command.</param>
    /// <param name="_onFinished">Called with the command's result; with null if it has none.</param>
    public void ExecuteCommand<T>(object? _body = null, FinishedEvent? _onFinished = null) where T : BaseCommand, new()
    {
        var command = RegisterCommand<T>(_onFinished);
        try
        {
            command.Execute(_body);
            if (!command.interrupted)
            {
                command.OnFinished.Invoke(null);
            }
        }
        finally
        {
            InterruptCommand(command);
        }
    }

    /// <summary>Executes a command over several frames. The parameters are those of <see cref="ExecuteCommand{T}"/>.</summary>
    public void ExecuteCommandAsync<T>(object? _body = null, FinishedEvent? _onFinished = null) where T : BaseAsyncCommand, new()
    {
        var command = RegisterCommand<T>(_onFinished);
        command.key = Host!.StartRoutine(RunCommand(command, _body)); // the key is the running routine
    }

    /// <summary>Stops a running command. Its handlers aren't called.</summary>
    public void InterruptCommand(ICommand _command)
    {
        if (commands.Remove(_command))
        {
            _command.Interupt();
            (_command as BaseAsyncCommand)?.key?.Stop();
        }
    }

    private static IEnumerator RunCommand(BaseAsyncCommand command, object? body)
    {
        yield return command.Execute(body);
        if (!command.interrupted)
        {
            command.OnFinished.Invoke(null);
        }
    }

    private T RegisterCommand<T>(FinishedEvent? _onFinished) where T : ICommand, new()
    {
        var command = new T { OnFinished = _onFinished ?? new FinishedEvent() };
        command.OnFinished.Add(_ => InterruptCommand(command)); // removes the finished command from the list
        commands.Append(command);
        return command;
    }
}
