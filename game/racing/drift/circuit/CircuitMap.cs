/*
 * Draws a small map of the circuit with the player and the active AI cars on it. The constructor
 * samples the middle line once and works out one matrix from world metres to map units; Paint then
 * sends each car through that same matrix, so the marks stay on the line.
 */
using Engine.UI;

namespace Game.Racing;

/// <summary>The whole circuit as a line, with the player and those who got lost on it: one sees the next bend, and who comes round it.</summary>
public sealed class CircuitMap : Widget
{
    private const float Long = 216, Border = 16, Step = 6;

    private readonly List<Vector2> _line = [];
    private readonly Matrix3x2 _toMap;

    public CircuitMap(DriftCircuit circuit)
    {
        (Mirrors, PassesInput) = (false, true);
        for (var along = 0f; along < circuit.Length; along += Step) _line.Add(Flat(circuit.Point(along)));
        var (low, high) = (_line.Aggregate(Vector2.Min), _line.Aggregate(Vector2.Max));
        // The width is fixed and the height follows: 216 less two borders leaves 184 units, so a
        // circuit 368 metres wide gets a scale of 0.5.
        var scale = (Long - 2 * Border) / (high.X - low.X);
        (Width, Height) = (Long, (high.Y - low.Y) * scale + 2 * Border);
        _toMap = Matrix3x2.CreateTranslation(-low) * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(Border, Border);
        // Only now, since the matrix itself comes from the bounds of the untransformed points.
        for (var i = 0; i < _line.Count; i++) _line[i] = Vector2.Transform(_line[i], _toMap);
    }

    public override Rect? Covers => Inside;

    protected override void Paint(Painter painter)
    {
        painter.Boxes.Draw(painter, Inside, BoxStyle.Chip, Color.White);
        painter.Line(_line, 11, Theme.Ink, closed: true);
        painter.Line(_line, 7, Theme.Paper, closed: true);
        foreach (var car in AICarsPool.Instance.Cars)
        {
            if (!car.Object.ActiveInHierarchy) continue;
            painter.Dot(Place(car.Transform.Position), 13, Theme.Ink);
            painter.Dot(Place(car.Transform.Position), 9, Theme.Danger);
        }
        if (PlayerDriftMinigameController.Instance is not { } hero) return;
        var forward = hero.Car.Transform.Forward;
        var before = painter.Transform;
        // Applied from left to right: turn the icon about its own centre, move it to the car, then
        // apply the widget's transform. Facing -Z gives angle 0, facing +X a quarter turn.
        painter.Transform = Matrix3x2.CreateRotation(MathF.Atan2(forward.X, -forward.Z)) * Matrix3x2.CreateTranslation(Place(hero.Car.Transform.DrawnPosition)) * before;
        painter.Sprite(painter.Icons.Get("heading", 30, painter.PixelsPerUnit), new Rect(-15, -15, 30, 30), Color.White);
        painter.Transform = before;
    }

    private Vector2 Place(Vector3 position) => Vector2.Transform(Flat(position), _toMap);
    private static Vector2 Flat(Vector3 position) => new(position.X, position.Z);
}
