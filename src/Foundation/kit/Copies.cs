namespace kwb;

public static class Copies
{
    /// <summary>
    /// Gives each item one of the parent's children of that type, in order. The first is copied when there are too few,
    /// and spares are hidden. A piece is used again and again, so <paramref name="fill"/> should add no listeners.
    /// </summary>
    public static List<TPiece> ShowEach<TPiece, TItem>(
        this Node parent,
        IEnumerable<TItem> items,
        Action<TPiece, TItem> fill
    )
        where TPiece : Component
    {
        var pieces = parent.Children.Select(child => child.Get<TPiece>()).OfType<TPiece>().ToList();
        var count = 0;
        foreach (var item in items)
        {
            if (count == pieces.Count)
                pieces.Add(pieces[0].Copy(parent));
            pieces[count].Show();
            fill(pieces[count++], item);
        }
        pieces[count..].ForEach(spare => spare.Hide());
        return pieces[..count];
    }
}
