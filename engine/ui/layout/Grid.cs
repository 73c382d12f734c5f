namespace Engine.UI;

/// <summary>Cells of one size, line by line.</summary>
public sealed class Grid(int columns, float gap = 14) : Widget
{
    public int Columns { get; set; } = columns;

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var cell = Cell(room);
        var count = Children.Count(child => child.Visible);
        var lines = (count + Columns - 1) / Columns;
        return new(cell.X * Columns + gap * (Columns - 1), MathF.Max(0, cell.Y * lines + gap * (lines - 1)));
    }

    protected override void Arrange(Rect content)
    {
        var cell = Cell(content.Size);
        cell.X = (content.Width - gap * (Columns - 1)) / Columns;
        var index = 0;
        foreach (var child in this)
        {
            if (!child.Visible) continue;
            var (line, column) = (index / Columns, index % Columns);
            if (Mirrored) column = Columns - 1 - column;
            child.Place(new(content.Position + new Vector2(column, line) * (cell + new Vector2(gap)), cell), Mirrored);
            index++;
        }
    }

    private Vector2 Cell(Vector2 room)
    {
        var widest = (room.X - gap * (Columns - 1)) / Columns;
        var cell = Vector2.Zero;
        foreach (var child in this)
        {
            if (child.Visible) cell = Vector2.Max(cell, child.Measure(new(widest, room.Y)));
        }
        return cell;
    }
}
