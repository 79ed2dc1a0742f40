namespace Vantor.Game.WorldMap.StateMachine;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class StateMachine<T>
{
    public void OnFixedUpdate(float deltaTime) => _currentState?.OnFixedUpdate(deltaTime);
}
