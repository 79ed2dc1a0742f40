namespace Vantor.Engine;

/// <summary>
/// The current state of OpenGL, which is only changed when necessary. After other code has drawn in the same context,
/// <see cref="Restore"/> must be called.
/// </summary>
internal sealed class GpuState
{
    // Null if the state is unknown. The next call of Apply then sets it.
    private bool? _isBlended;
    private bool? _isTwoSided;
    private bool? _writesDepth;
    private bool? _testsDepth;
    private bool? _isMirrored;

    /// <summary>Sets everything in the OpenGL context that other code may have changed, such as Skia, which draws the interface.</summary>
    public unsafe void Restore()
    {
        (_isBlended, _isTwoSided, _writesDepth, _testsDepth, _isMirrored) = (null, null, null, null, null);
        const uint textureUnits = 8; // more than any shader uses
        for (uint unit = 0; unit < textureUnits; unit++)
        {
            Gl.BindSampler(unit, 0);
        }
        Gl.Disable(Gl.ScissorTest);
        Gl.Disable(Gl.StencilTest);
        Gl.StencilMask(0xFF);
        Gl.ColorMask(1, 1, 1, 1);
        Gl.BlendEquation(Gl.FuncAdd);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSrcAlpha);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.CullFace(Gl.Back);
        Gl.PixelStorei(Gl.UnpackRowLength, 0);
        Gl.PixelStorei(Gl.UnpackAlignment, 4);
        Gl.PixelStorei(Gl.PackAlignment, 4);
        Gl.BindVertexArray(0);
    }

    /// <summary>Sets the state that a shader needs.</summary>
    /// <param name="isMirrored">Whether triangles appear mirrored, which swaps their front and back.</param>
    public void Apply(ShaderSource shader, bool isMirrored)
    {
        Switch(ref _isBlended, shader.IsBlended, Gl.Blend);
        Switch(ref _testsDepth, shader.TestsDepth, Gl.DepthTest);
        if (_isTwoSided != shader.IsTwoSided)
        {
            _isTwoSided = shader.IsTwoSided;
            SetCapability(Gl.CullFaceTest, !shader.IsTwoSided);
        }
        SetDepthWriting(shader.WritesDepth);
        SetMirrored(isMirrored);
    }

    /// <summary>Turns writing to the depth buffer on or off. It must also be on for clearing the buffer.</summary>
    public unsafe void SetDepthWriting(bool isOn)
    {
        if (_writesDepth != isOn)
        {
            _writesDepth = isOn;
            Gl.DepthMask(isOn ? (byte)1 : (byte)0);
        }
    }

    /// <summary>Sets which triangles are front faces: clockwise ones, or counter-clockwise ones if they appear mirrored.</summary>
    private unsafe void SetMirrored(bool isMirrored)
    {
        if (_isMirrored != isMirrored)
        {
            _isMirrored = isMirrored;
            Gl.FrontFace(isMirrored ? Gl.CounterClockwise : Gl.Clockwise);
        }
    }

    private static void Switch(ref bool? current, bool wanted, uint capability)
    {
        if (current != wanted)
        {
            current = wanted;
            SetCapability(capability, wanted);
        }
    }

    private static unsafe void SetCapability(uint capability, bool isOn)
    {
        if (isOn)
        {
            Gl.Enable(capability);
            return;
        }
        Gl.Disable(capability);
    }
}
