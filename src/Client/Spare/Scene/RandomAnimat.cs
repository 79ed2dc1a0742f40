namespace Vantor.Render;

/// <summary>Sets a random value in its animator, so that copies of an object don't move in step.</summary>
[ForContent]
public sealed class RandomAnimat : Component
{
    /// <summary>The random value is between 0 and this.</summary>
    private const float _maxValue = 1.1f;

    private Animator? ani;

    public void SetRamdomValue(float value)
    {
        if (ani != null)
        {
            ani.SetFloat("_random", value);
        }
    }

    protected override void Started()
    {
        ani = GetComponent<Animator>();
        SetRamdomValue(Random.Shared.NextSingle() * _maxValue);
    }
}
