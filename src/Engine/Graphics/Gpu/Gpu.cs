using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Draws on the graphics card, with OpenGL. An instance belongs to a window, and may only be used on the thread that created it.</summary>
public sealed unsafe partial class Gpu : IDisposable
{
    private readonly GpuState _state = new();
    private readonly DrawList _world = new();
    private readonly SkiaSurface _interface;
    private readonly Material _shadow = new(Shader.GetBuiltIn("FlatShadow"));
    private readonly Material _background = new(Shader.GetBuiltIn("Background"));
    private readonly GpuMeshes _meshes;

    /// <summary>Id of the buffer with the data of every copy of a mesh that is being drawn.</summary>
    private readonly uint _instanceBuffer;

    /// <summary>The highest number of samples per pixel that the graphics card supports.</summary>
    private readonly int _maxSamples;

    /// <summary>Number of the current pass. Each program gets the camera's values once per pass.</summary>
    private int _pass;

    internal Gpu()
    {
        uint buffer;
        Gl.GenBuffers(1, &buffer);
        _instanceBuffer = buffer;
        int maxSamples;
        Gl.GetIntegerv(Gl.MaxSamples, &maxSamples);
        _maxSamples = maxSamples;
        _meshes = new GpuMeshes(_instanceBuffer);
        _state.Restore();
        _interface = new SkiaSurface(this);
        RendererName = Marshal.PtrToStringUTF8((nint)Gl.GetString(Gl.RendererName)) ?? "";
    }

    public string RendererName { get; }

    /// <summary>Whether the processor does the work of the graphics card.</summary>
    public bool IsSoftware => RendererName.Contains("llvmpipe") || RendererName.Contains("softpipe") || RendererName.Contains("SwiftShader");

    /// <summary>Number of draw calls for the world in this frame, and of the meshes that they have drawn.</summary>
    public (int Calls, int Copies) Drawn { get; private set; }

    /// <summary>Called before the window closes, which deletes everything on the graphics card.</summary>
    public void Dispose()
    {
        InterfaceRenderer.Reset();
        _interface.Dispose();
        GpuTrash.Forget();
    }

    /// <summary>Deletes all pictures of the interface on the graphics card. The next frame draws them again.</summary>
    internal void DeletePictures()
    {
        InterfaceRenderer.Reset();
        _interface.DeletePictures();
    }

    /// <summary>Draws the world as a camera sees it.</summary>
    /// <param name="replacement">Shader for all objects; null to use the shaders of their materials.</param>
    internal void Draw(Camera camera, Shader? replacement)
    {
        GpuTrash.Empty();
        if (Shader.CompileQueue.TryDequeue(out var shader))
        {
            GetProgram(shader); // compiles it before it is needed
        }
        BindTarget(camera.TargetTexture);
        var multisampleTarget = replacement == null ? BindMultisampleTarget(camera) : null;
        var light = Light.Main;
        var hasShadows = replacement == null && GraphicsQuality.HasShadows && light != null && light.ShadowStrength > 0;
        _world.Begin(camera, hasShadows ? _shadow : null, replacement);
        Renderers.Collect(_world, camera);
        _world.End();
        Clear(camera, usesDepth: _world.Calls.Count > 0 || camera.BackgroundBottom != null);

        var view = BeginPass(_world, camera, light);
        var calls = CollectionsMarshal.AsSpan(_world.Calls);
        DrawCalls(calls[.._world.SolidCallCount], view, replacement);
        DrawShadows(calls.Slice(_world.SolidCallCount, _world.ShadowCallCount), view);
        DrawBackground(camera, view);
        DrawCalls(calls[(_world.SolidCallCount + _world.ShadowCallCount)..], view, replacement);
        if (multisampleTarget != null)
        {
            // The camera has drawn into a target with smooth edges.
            var texture = camera.TargetTexture!;
            Copy(multisampleTarget.Id, new Rect(0, 0, texture.Width, texture.Height), GetTarget(texture).Id, texture.Width, texture.Height);
        }
        Drawn = (Drawn.Calls + calls.Length, Drawn.Copies + _world.Copies.Count);
    }

    /// <summary>Draws the canvases of a camera on the screen. Without a camera, draws the canvases that belong to none.</summary>
    internal void DrawInterface(Camera? camera)
    {
        if (!InterfaceRenderer.HasCanvas(camera))
        {
            return;
        }
        HasPicture = true; // otherwise the window would keep its last picture
        UpscaleWorld();
        var (id, width, height, samples) = ScreenTarget;
        _interface.SetTarget(id, width, height, samples);
        _interface.Camera = camera;
        _isDepthClear = false; // since the interface was last drawn, cameras have filled the depth buffer
        InterfaceRenderer.Draw(camera, _interface);
        _interface.Finish();
    }

    /// <summary>Restores the OpenGL state after other code has drawn in the same context.</summary>
    internal void Restore() => _state.Restore();

    /// <summary>Clears what the camera's settings say.</summary>
    /// <param name="usesDepth">Whether anything will be drawn that uses the depth buffer. If not, clearing the buffer would only take time.</param>
    private void Clear(Camera camera, bool usesDepth)
    {
        var buffers = camera.Clear == CameraClear.Color ? Gl.ColorBufferBit : 0;
        if (usesDepth && camera.Clear != CameraClear.Nothing)
        {
            _state.SetDepthWriting(true);
            buffers |= Gl.DepthBufferBit | Gl.StencilBufferBit;
        }
        if (buffers != 0)
        {
            var color = camera.BackgroundColor;
            Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            Gl.Clear(buffers);
        }
    }

    /// <summary>Starts a new pass: sends the data of all copies to the graphics card. Returns the camera's values for the shaders.</summary>
    private GpuView BeginPass(DrawList list, Camera camera, Light? light)
    {
        _pass++;
        Gl.BindBuffer(Gl.ArrayBuffer, _instanceBuffer);
        fixed (Instance* start = CollectionsMarshal.AsSpan(list.Copies))
        {
            Gl.BufferData(Gl.ArrayBuffer, list.Copies.Count * sizeof(Instance), start, Gl.StreamDraw);
        }
        return new GpuView(camera, light);
    }

    private void DrawCalls(ReadOnlySpan<DrawCall> calls, in GpuView view, Shader? replacement)
    {
        DrawCall last = default;
        foreach (ref readonly var call in calls)
        {
            var shader = replacement == null ? call.Material.Shader : replacement;
            if (!call.LooksLike(last))
            {
                _state.Apply(shader.Source, call.IsMirrored != view.IsMirrored);
                UseProgram(shader, call.Material, view).SetValues(this, call.OwnShaderValues, call.Material);
            }
            GetMesh(call.Mesh, shader.Source.IsFlat).Draw(call.First, call.Count);
            last = call;
        }
    }

    /// <summary>Draws the shadows. Where they overlap, the ground is darkened only once.</summary>
    private void DrawShadows(ReadOnlySpan<DrawCall> calls, in GpuView view)
    {
        if (calls.IsEmpty)
        {
            return;
        }
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Equal, 0, 0xFF);
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Increase);
        DrawCalls(calls, view, replacement: null);
        Gl.Disable(Gl.StencilTest);
    }

    private void DrawBackground(Camera camera, in GpuView view)
    {
        if (camera.Clear != CameraClear.Color || camera.BackgroundBottom is not { } bottom)
        {
            return;
        }
        _background.SetColor("_Top", camera.BackgroundColor);
        _background.SetColor("_Bottom", bottom);
        DrawFullScreen(_background, view);
    }

    /// <summary>Activates a shader's program, and sends it the camera's values once per pass.</summary>
    private GpuProgram UseProgram(Shader shader, Material material, in GpuView view)
    {
        var program = GetProgram(shader);
        Gl.UseProgram(program.Id);
        if (program.Pass != _pass)
        {
            program.Pass = _pass;
            program.SetView(view);
        }
        return program;
    }

    /// <summary>Returns the mesh's data on the graphics card, and sends it there if necessary.</summary>
    /// <param name="isFlat">Whether the data is for shaders that take a triangle's normal and colour from its last vertex.</param>
    private GpuMesh GetMesh(Mesh mesh, bool isFlat)
    {
        var found = isFlat ? mesh.FlatOnGpu : mesh.OnGpu;
        if (found != null && found.Owner == this && found.Version == mesh.Version)
        {
            return found;
        }
        found = new GpuMesh(this, _meshes, mesh, isFlat);
        if (isFlat)
        {
            return mesh.FlatOnGpu = found;
        }
        return mesh.OnGpu = found;
    }

    /// <summary>Returns the shader's program for the keywords that are enabled now, and compiles it if necessary.</summary>
    private GpuProgram GetProgram(Shader shader)
    {
        var keywords = 0; // one bit each
        var names = shader.Source.Keywords;
        for (var i = 0; i < names.Count; i++)
        {
            keywords |= Shader.IsKeywordEnabled(names[i]) ? 1 << i : 0;
        }
        if (!shader.Programs.TryGetValue(keywords, out var program) || program.Owner != this)
        {
            shader.Programs[keywords] = program = new GpuProgram(this, shader, keywords);
        }
        return program;
    }
}
